import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { UPLOAD_FILES_LABEL } from './intake-texts';
import type { FileIntake } from './use-file-intake';

export function UploadButton({ kind, pickFiles, isImporting }: FileIntake & { kind: LibraryMaterial }) {
  const { p } = useLocale();
  return (
    <button type="button" className="k-button main" disabled={isImporting} onClick={() => void pickFiles(kind)}>
      <Icon name="import" />
      {p(UPLOAD_FILES_LABEL)}
    </button>
  );
}
