import { safeFileName } from '../../base/files/file-name';
import { useLocale } from '../../shell/language/locale';
import { saveBoardFile } from '../../ui/files/save-board-file';
import { SafeLink } from '../../ui/links/safe-link';
import { PDF_TEXTS } from './pdf-texts';

interface OriginalLinkProps {
  src: string;
  title: string;
}

/** Opens the original document. Data URLs are saved as a file, since browsers refuse to open them. */
export function OriginalLink({ src, title }: OriginalLinkProps) {
  const { p } = useLocale();
  const text = (
    <>
      {p(PDF_TEXTS.original)} <span data-turn>↗</span>
    </>
  );
  const name = safeFileName(`${title.replace(/\.pdf$/i, '').trim() || 'Dokument'}.pdf`);
  if (src.startsWith('data:')) {
    return (
      <button type="button" onClick={() => saveBoardFile({ src, name })}>
        {text}
      </button>
    );
  }
  return (
    <SafeLink href={src} download={name}>
      {text}
    </SafeLink>
  );
}
