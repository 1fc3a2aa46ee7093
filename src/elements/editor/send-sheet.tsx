import { localizedText } from '../../base/languages';
import { errorCode } from '../../base/refuse';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { SHARE_DIALOG_TEXTS } from '../../content/texts/sharing/share-dialog-texts';
import { WORDS } from '../../content/texts/words';
import { exportElementPackage } from '../../model/packages/export-package';
import { workText } from '../../model/packages/work-text';
import { canShareText, shareText } from '../../shell/files/share-text';
import { useLocale } from '../../shell/language/locale';
import { showNotice } from '../../ui/notices/notices';
import { shareAfterPress } from '../../ui/notices/second-press';
import { Sheet } from '../../ui/overlay/sheet';
import { ArchivedParts } from './archived-parts';
import { type OpenWork, useEditor } from './editor-context';
import { ExplainedRow } from './explained-row';
import { useExport } from './use-export';

const SEND_TEXTS = {
  send: localizedText(
    'Text senden',
    'Send the text',
    'Envoyer le texte',
    'إرسال النص',
    'Metni gönder',
    'Enviar el texto',
  ),
  sendNote: localizedText(
    'Die Worte, mit einer App wie Nachrichten oder E-Mail',
    'The words, with an app such as messages or e-mail',
    'Les mots, par une app comme les messages ou l’e-mail',
    'الكلمات، عبر تطبيق مثل الرسائل أو البريد',
    'Sözcükler, mesaj veya e-posta gibi bir uygulamayla',
    'Las palabras, con una app como mensajes o correo',
  ),
  copy: localizedText(
    'Text kopieren',
    'Copy the text',
    'Copier le texte',
    'نسخ النص',
    'Metni kopyala',
    'Copiar el texto',
  ),
  copyNote: localizedText(
    'Die Worte, zum Einfügen in eine Nachricht',
    'The words, to paste into a message',
    'Les mots, à coller dans un message',
    'الكلمات، للصقها في رسالة',
    'Sözcükler, bir mesaja yapıştırmak için',
    'Las palabras, para pegarlas en un mensaje',
  ),
  publishNote: localizedText(
    'Eine Seite im Netz mit einem Link, den alle öffnen können',
    'A page on the web with a link that everybody can open',
    'Une page sur le web avec un lien que tout le monde peut ouvrir',
    'صفحة على الويب برابط يمكن للجميع فتحه',
    'Herkesin açabileceği bağlantısı olan bir web sayfası',
    'Una página web con un enlace que todos pueden abrir',
  ),
  exportNote: localizedText(
    'Eine Datei mit allen Teilen, für andere mit Plexa',
    'A file with all parts, for others who have Plexa',
    'Un fichier avec toutes les parties, pour ceux qui ont Plexa',
    'ملف بكل الأجزاء، لمن لديهم Plexa',
    'Plexa kullananlar için bütün parçalarıyla bir dosya',
    'Un archivo con todas las partes, para quienes tienen Plexa',
  ),
};

interface SendSheetProps {
  work: OpenWork;
  onPublish(): void;
  onClose(): void;
}

/** The ways in which a work gets to other people. */
export function SendSheet({ work, onPublish, onClose }: SendSheetProps) {
  const { root, send } = useEditor();
  const { p, locale } = useLocale();
  const exportWork = useExport();
  const sendText = async () => {
    try {
      const text = workText(exportElementPackage(root, work.ref), locale);
      await shareAfterPress(() => shareText(work.item.title, text));
      if (!canShareText()) showNotice({ text: p(SHARE_DIALOG_TEXTS.copied) });
    } catch (refusal) {
      // The person has changed their mind.
      if ((refusal as Error).name !== 'AbortError') send({ type: 'failed', code: errorCode(refusal) });
    }
  };
  const leave = (go: () => void) => () => {
    onClose();
    go();
  };
  const way = canShareText() ? 'send' : 'copy';
  return (
    <Sheet open onClose={onClose} title={p(WORDS.share)} className="ked-send">
      <ArchivedParts work={work} />
      <ExplainedRow
        icon={way === 'send' ? 'message' : 'text'}
        word={p(SEND_TEXTS[way])}
        note={p(SEND_TEXTS[`${way}Note`])}
        onClick={leave(() => void sendText())}
        isFirst
      />
      <ExplainedRow
        icon="share"
        word={p(SHARE_DIALOG_TEXTS.action)}
        note={p(SEND_TEXTS.publishNote)}
        onClick={leave(onPublish)}
      />
      <ExplainedRow
        icon="download"
        word={p(EDITOR_LABELS.export)}
        note={p(SEND_TEXTS.exportNote)}
        onClick={leave(() => void exportWork(work))}
      />
    </Sheet>
  );
}
