import { type LocalizedText, localizedText } from '../../../base/languages';
import { WORDS } from '../words';
import { NO_ANSWER, PICTURE_REFUSED, SERVER_FAULT, TOO_MANY_TRIES } from './server-answers';

/** The dialog that publishes a work behind a link. */
export const SHARE_DIALOG_TEXTS = {
  action: localizedText('Veröffentlichen', 'Publish', 'Publier', 'نشر', 'Yayımla', 'Publicar'),
  email: localizedText('E-Mail', 'E-mail', 'E-mail', 'البريد الإلكتروني', 'E-posta', 'Correo electrónico'),
  password: localizedText('Passwort', 'Password', 'Mot de passe', 'كلمة المرور', 'Parola', 'Contraseña'),
  signIn: localizedText('Anmelden', 'Sign in', 'Se connecter', 'تسجيل الدخول', 'Giriş yap', 'Iniciar sesión'),
  register: localizedText(
    'Konto anlegen',
    'Create account',
    'Créer un compte',
    'إنشاء حساب',
    'Hesap oluştur',
    'Crear cuenta',
  ),
  approve: localizedText(
    'Im Browser bestätigen und veröffentlichen',
    'Confirm in the browser and publish',
    'Confirmer dans le navigateur et publier',
    'التأكيد في المتصفح والنشر',
    'Tarayıcıda onayla ve yayımla',
    'Confirmar en el navegador y publicar',
  ),
  close: WORDS.close,
  copy: localizedText(
    'Link kopieren',
    'Copy link',
    'Copier le lien',
    'نسخ الرابط',
    'Bağlantıyı kopyala',
    'Copiar enlace',
  ),
  copied: localizedText('Kopiert', 'Copied', 'Copié', 'تم النسخ', 'Kopyalandı', 'Copiado'),
  /** The account exists, but the server wants a separate sign-in. */
  noToken: localizedText(
    'Das Konto ist angelegt. Melde dich jetzt damit an.',
    'The account is ready. Now sign in with it.',
    'Le compte est prêt. Connecte-toi maintenant.',
    'الحساب جاهز. سجّل الدخول به الآن.',
    'Hesap hazır. Şimdi onunla giriş yap.',
    'La cuenta está lista. Ahora inicia sesión con ella.',
  ),
  /** Wrong credentials, or nobody has confirmed in time. */
  refused: localizedText(
    'Das hat nicht gepasst. Prüfe E-\u2060Mail und Passwort oder bestätige noch einmal im Browser.',
    'That didn’t match. Check e-\u2060mail and password, or confirm in the browser once more.',
    'Cela ne correspond pas. Vérifie l’e-mail et le mot de passe ou confirme à nouveau dans le navigateur.',
    'لم يتطابق ذلك. تحقّق من البريد وكلمة المرور أو أكّد مرة أخرى في المتصفح.',
    'Uyuşmadı. E-\u2060posta ve parolayı kontrol et ya da tarayıcıda yeniden onayla.',
    'No coincide. Comprueba el correo y la contraseña o confirma de nuevo en el navegador.',
  ),
  unavailable: NO_ANSWER,
  notTaken: localizedText(
    'Der Server hat das nicht angenommen. Prüfe die Verbindung und versuche es noch einmal.',
    'The server didn’t take this. Check your connection and try again.',
    'Le serveur n’a pas accepté. Vérifie ta connexion et réessaie.',
    'لم يقبل الخادم ذلك. تحقّق من الاتصال وحاول مرة أخرى.',
    'Sunucu bunu almadı. Bağlantını kontrol edip yeniden dene.',
    'El servidor no lo ha aceptado. Comprueba la conexión e inténtalo de nuevo.',
  ),
  tooLarge: localizedText(
    'Das Werk ist zu groß: Ein geteiltes Werk hat höchstens 12 MB.',
    'The work is too large: a shared work can be 12 MB at most.',
    'L’œuvre est trop volumineuse : 12 Mo au maximum.',
    'العمل كبير جدًا: الحد الأقصى للعمل المشترك 12 ميغابايت.',
    'Eser çok büyük: Paylaşılan bir eser en fazla 12 MB olabilir.',
    'La obra es demasiado grande: como máximo 12 MB.',
  ),
  picture: PICTURE_REFUSED,
  fault: SERVER_FAULT,
  tooMany: TOO_MANY_TRIES,
  link: localizedText(
    'Öffentlicher Link',
    'Public link',
    'Lien public',
    'الرابط العام',
    'Herkese açık bağlantı',
    'Enlace público',
  ),
  /** Each version of a work has a link of its own. */
  version: localizedText(
    'Dieser Link zeigt das Werk, wie es jetzt ist. Eine geänderte Fassung bekommt einen neuen. Im Konto kannst du beide entfernen.',
    'This link shows the work as it is now. A changed version gets a new one. You can remove both in your account.',
    'Ce lien montre l’œuvre telle qu’elle est maintenant. Une version modifiée en reçoit un nouveau. Tu peux retirer les deux dans ton compte.',
    'يعرض هذا الرابط العمل كما هو الآن. وتحصل النسخة المعدّلة على رابط جديد. يمكنك إزالة كليهما من حسابك.',
    'Bu bağlantı eseri şu anki hâliyle gösterir. Değiştirilmiş bir sürüm yeni bir bağlantı alır. İkisini de hesabından kaldırabilirsin.',
    'Este enlace muestra la obra tal como está ahora. Una versión cambiada recibe uno nuevo. Puedes quitar los dos en tu cuenta.',
  ),
  whatGoesAlong: localizedText(
    'Die Seite zeigt, was in der Line steht. Wer das Werk herunterlädt, bekommt es ganz, mit allen Teilen, Bildern und Quellen.',
    'The page shows what is in the Line. Whoever downloads the work gets all of it, with every part, picture and source.',
    'La page montre ce qui est dans la Line. Qui télécharge l’œuvre la reçoit entière, avec toutes ses parties, images et sources.',
    'تعرض الصفحة ما في الخط. ومن ينزّل العمل يحصل عليه كاملًا، بكل أجزائه وصوره ومصادره.',
    'Sayfa, Line’da olanı gösterir. Eseri indiren kişi onu bütün parçaları, resimleri ve kaynaklarıyla alır.',
    'La página muestra lo que está en la Line. Quien descargue la obra la recibe entera, con todas sus partes, imágenes y fuentes.',
  ),
  /** Followed by the names of these parts. */
  notOnPage: localizedText(
    'Nicht auf der Seite, aber im Werk zum Herunterladen:',
    'Not on the page, but in the work that people download:',
    'Pas sur la page, mais dans l’œuvre à télécharger :',
    'ليس في الصفحة، لكنه في العمل الذي يمكن تنزيله:',
    'Sayfada yok, ama indirilen eserde var:',
    'No está en la página, pero sí en la obra que se descarga:',
  ),
  /** Followed by the code. */
  waiting: localizedText(
    'Bestätige im Browser diesen Code',
    'Confirm this code in the browser',
    'Confirme ce code dans le navigateur',
    'أكّد هذا الرمز في المتصفح',
    'Tarayıcıda bu kodu onayla',
    'Confirma este código en el navegador',
  ),
  haveAccount: localizedText(
    'Ich habe schon ein Konto',
    'I already have an account',
    'J’ai déjà un compte',
    'لدي حساب بالفعل',
    'Zaten hesabım var',
    'Ya tengo una cuenta',
  ),
} satisfies Record<string, LocalizedText>;
