import { type LocalizedText, localizedText } from '../../base/languages';
import { WORDS } from '../../content/texts/words';

/** Texts for terms, reports and blocks, shared by everything that people write to each other. */
export const MODERATION_TEXTS = {
  before: localizedText(
    'Bevor du schreibst',
    'Before you write',
    'Avant d’écrire',
    'قبل أن تكتب',
    'Yazmadan önce',
    'Antes de escribir',
  ),
  rules: localizedText('Regeln', 'Rules', 'Règles', 'القواعد', 'Kurallar', 'Normas'),
  title: localizedText('Datenschutz', 'Privacy', 'Confidentialité', 'الخصوصية', 'Gizlilik', 'Privacidad'),
  accept: localizedText(
    'Ich halte mich an die Regeln.',
    'I will keep to the rules.',
    'Je respecterai les règles.',
    'سألتزم بالقواعد.',
    'Kurallara uyacağım.',
    'Respetaré las normas.',
  ),
  age: localizedText(
    'Ich bin mindestens 16 Jahre alt.',
    'I am at least 16 years old.',
    'J’ai au moins 16 ans.',
    'عمري 16 سنة على الأقل.',
    'En az 16 yaşındayım.',
    'Tengo al menos 16 años.',
  ),
  acceptButton: localizedText('Zustimmen', 'Agree', 'Accepter', 'موافقة', 'Kabul et', 'Aceptar'),
  report: localizedText('Melden', 'Report', 'Signaler', 'إبلاغ', 'Bildir', 'Denunciar'),
  profile: localizedText(
    'Profil melden',
    'Report profile',
    'Signaler le profil',
    'الإبلاغ عن الملف الشخصي',
    'Profili bildir',
    'Denunciar el perfil',
  ),
  reason: localizedText('Grund', 'Reason', 'Motif', 'السبب', 'Neden', 'Motivo'),
  details: localizedText(
    'Was ist passiert?',
    'What happened?',
    'Que s’est-il passé ?',
    'ماذا حدث؟',
    'Ne oldu?',
    '¿Qué ha pasado?',
  ),
  send: localizedText(
    'Meldung senden',
    'Send report',
    'Envoyer le signalement',
    'إرسال البلاغ',
    'Bildirimi gönder',
    'Enviar denuncia',
  ),
  sent: localizedText(
    'Die Meldung ist angekommen.',
    'Your report has arrived.',
    'Ton signalement est arrivé.',
    'وصل بلاغك.',
    'Bildirimin ulaştı.',
    'Tu denuncia ha llegado.',
  ),
  close: WORDS.close,
  block: localizedText('Blockieren', 'Block', 'Bloquer', 'حظر', 'Engelle', 'Bloquear'),
  deleteConfirm: localizedText(
    'Diesen Kommentar löschen? Das lässt sich nicht zurücknehmen.',
    'Delete this comment? This can’t be undone.',
    'Supprimer ce commentaire ? C’est irréversible.',
    'حذف هذا التعليق؟ لا يمكن التراجع عن ذلك.',
    'Bu yorum silinsin mi? Bu geri alınamaz.',
    '¿Eliminar este comentario? No se puede deshacer.',
  ),
  blockConfirm: localizedText(
    'Diese Person blockieren? Ihr seht euch dann gegenseitig nicht mehr.',
    'Block this person? Neither of you will see the other any more.',
    'Bloquer cette personne ? Vous ne vous verrez plus.',
    'هل تريد حظر هذا الشخص؟ لن يرى أي منكما الآخر بعد ذلك.',
    'Bu kişi engellensin mi? Artık birbirinizi görmezsiniz.',
    '¿Bloquear a esta persona? Dejaréis de veros.',
  ),
  blocked: localizedText(
    'Blockierte Personen',
    'Blocked people',
    'Personnes bloquées',
    'أشخاص محظورون',
    'Engellenen kişiler',
    'Personas bloqueadas',
  ),
  none: localizedText(
    'Du hast niemanden blockiert.',
    'You haven’t blocked anyone.',
    'Tu n’as bloqué personne.',
    'لم تحظر أحدًا.',
    'Kimseyi engellemedin.',
    'No has bloqueado a nadie.',
  ),
  unblock: localizedText('Freigeben', 'Unblock', 'Débloquer', 'إلغاء الحظر', 'Engeli kaldır', 'Desbloquear'),
} satisfies Record<string, LocalizedText>;

export const COMMENT_SENT = localizedText(
  'Der Kommentar ist angekommen.',
  'Your comment has arrived.',
  'Ton commentaire est arrivé.',
  'وصل تعليقك.',
  'Yorumun ulaştı.',
  'Tu comentario ha llegado.',
);
export const COMMENT = localizedText('Kommentieren', 'Comment', 'Commenter', 'تعليق', 'Yorum yap', 'Comentar');
export const OLDER_COMMENTS = localizedText(
  'Ältere Kommentare',
  'Older comments',
  'Commentaires plus anciens',
  'تعليقات أقدم',
  'Eski yorumlar',
  'Comentarios anteriores',
);
/** Publishing again adds a page, and doesn't change the former one. */
export const FORMER_MAPS = localizedText(
  'Jede Veröffentlichung bekommt eine eigene Seite. Frühere bleiben für alle sichtbar, bis du sie im Konto entfernst.',
  'Each publication gets a page of its own. Earlier ones stay visible to everybody until you remove them in your account.',
  'Chaque publication reçoit sa propre page. Les précédentes restent visibles de tous jusqu’à ce que tu les retires dans ton compte.',
  'يحصل كل نشر على صفحة خاصة به. وتبقى الصفحات السابقة ظاهرة للجميع إلى أن تزيلها من حسابك.',
  'Her yayın kendi sayfasını alır. Öncekiler, sen hesabından kaldırana kadar herkese görünür.',
  'Cada publicación recibe una página propia. Las anteriores siguen visibles para todos hasta que las quites en tu cuenta.',
);

/** Below what others see of the public page. */
export const STAYS_PRIVATE = localizedText(
  'Archivierte Elemente und Gedanken zu Elementen bleiben privat.',
  'Archived elements and thoughts about elements stay private.',
  'Les éléments archivés et les pensées sur des éléments restent privés.',
  'تبقى العناصر المؤرشفة والأفكار عن العناصر خاصة بك.',
  'Arşivlenen öğeler ve öğelerle ilgili düşünceler sana özel kalır.',
  'Los elementos archivados y los pensamientos sobre elementos siguen siendo privados.',
);
