import { UPLOAD_FILES_LABEL } from '../../content/texts/workspace-labels';
import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import type { FileIntake } from './use-file-intake';

export function UploadButton({ kind, pickFiles, isImporting }: FileIntake & { kind: LibraryMaterial }) {
  const { p } = useLocale();
  return (
    <button type="button" className="k-button main" aria-disabled={isImporting} onClick={() => void pickFiles(kind)}>
      <Icon name="upload" />
      {p(UPLOAD_FILES_LABEL)}
    </button>
  );
}
