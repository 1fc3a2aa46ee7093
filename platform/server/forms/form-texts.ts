import { localizedText as t } from '../../../src/base/languages';
import { OTHER_ACCOUNT } from '../../../src/content/texts/sharing/server-answers';
import { STANDARD_ORDER_LABELS } from '../../../src/content/texts/standard-order-labels';
import { WORDS } from '../../../src/content/texts/words';
import { MODERATION_TEXTS } from '../../../src/online/community/community-texts';

export const FORM_TEXTS = {
  sending: t('Wird gesendet …', 'Sending …', 'Envoi en cours…', 'جارٍ الإرسال…', 'Gönderiliyor…', 'Enviando…'),
  signedOut: t(
    'Du bist nicht mehr angemeldet, deshalb wurde nichts gesendet. Melde dich an, dann geht es hier weiter.',
    'You are no longer signed in, so nothing was sent. Sign in to go on from here.',
    'Tu n’es plus connecté, donc rien n’a été envoyé. Connecte-toi pour reprendre ici.',
    'لم تعد مسجّل الدخول، لذلك لم يُرسل شيء. سجّل الدخول لتتابع من هنا.',
    'Artık oturumun açık değil, bu yüzden hiçbir şey gönderilmedi. Buradan devam etmek için giriş yap.',
    'Ya no tienes la sesión abierta, así que no se ha enviado nada. Inicia sesión para seguir desde aquí.',
  ),
  otherAccount: OTHER_ACCOUNT,
  kept: t(
    'Das hast du geschrieben. Nach dem Anmelden steht es wieder im Formular:',
    'This is what you wrote. It will be in the form again once you have signed in:',
    'Voici ce que tu as écrit. Une fois connecté, tu le retrouveras dans le formulaire :',
    'هذا ما كتبته. سيعود إلى النموذج بعد تسجيل الدخول:',
    'Bunu yazmıştın. Giriş yaptıktan sonra yeniden formda olacak:',
    'Esto es lo que has escrito. Cuando inicies sesión, volverá a estar en el formulario:',
  ),
  returned: t(
    'Du bist angemeldet. Gesendet ist noch nichts: Schau nach, ob alles stimmt, und sende es dann.',
    'You are signed in. Nothing has been sent yet: check that everything is right, then send it.',
    'Tu es connecté. Rien n’est encore envoyé : vérifie que tout est juste, puis envoie.',
    'أنت مسجّل الدخول. لم يُرسل شيء بعد: تأكّد أن كل شيء صحيح ثم أرسله.',
    'Giriş yaptın. Henüz hiçbir şey gönderilmedi: Her şey doğru mu diye bak, sonra gönder.',
    'Has iniciado sesión. Todavía no se ha enviado nada: comprueba que todo esté bien y envíalo.',
  ),
  long: t(
    'Zu lang für dieses Feld. Zeichen zu viel: {count}',
    'Too long for this field. Characters too many: {count}',
    'Trop long pour ce champ. Caractères en trop : {count}',
    'النص أطول مما يتسع له هذا الحقل. عدد الأحرف الزائدة: {count}',
    'Bu alan için çok uzun. Fazla karakter: {count}',
    'Demasiado largo para este campo. Caracteres de más: {count}',
  ),
  filesAgain: t(
    'Wähle die Dateien noch einmal aus.',
    'Choose the files again.',
    'Choisis à nouveau les fichiers.',
    'اختر الملفات من جديد.',
    'Dosyaları yeniden seç.',
    'Vuelve a elegir los archivos.',
  ),
};

/** The parameter of a page's address that says what a form has done. */
export const DONE = 'done';

export const DONE_TEXTS = {
  saved: STANDARD_ORDER_LABELS.saved,
  removed: WORDS.removed,
  reported: MODERATION_TEXTS.sent,
  blocked: t(
    'Blockiert. Hier kannst du die Person wieder freigeben.',
    'Blocked. You can unblock the person here.',
    'Personne bloquée. Tu peux la débloquer ici.',
    'تم الحظر. يمكنك إلغاء الحظر من هنا.',
    'Engellendi. Kişinin engelini buradan kaldırabilirsin.',
    'Persona bloqueada. Aquí puedes desbloquearla.',
  ),
  unblocked: t('Freigegeben', 'Unblocked', 'Débloqué', 'أُلغي الحظر', 'Engel kaldırıldı', 'Desbloqueado'),
  closed: t(
    'Dein Konto ist gelöscht, mit allem, was du hier veröffentlicht und geschrieben hast.',
    'Your account is deleted, with everything you have published and written here.',
    'Ton compte est supprimé, avec tout ce que tu as publié et écrit ici.',
    'حُذف حسابك مع كل ما نشرته وكتبته هنا.',
    'Hesabın, burada yayımladığın ve yazdığın her şeyle birlikte silindi.',
    'Tu cuenta se ha eliminado, con todo lo que has publicado y escrito aquí.',
  ),
};
