import { useEffect, useRef } from 'react';
import { UPLOAD_FILES_LABEL } from '../../content/texts/workspace-labels';
import type { LibraryMaterial } from '../../content/vocabulary/element-vocabulary';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { useDroppedFiles } from '../../ui/files/dropped-files';
import { Icon } from '../../ui/icons/icon';
import { loadAhead } from '../../ui/load-ahead';
import { type FileIntake, loadImport } from './use-file-intake';

interface UploadButtonProps extends Pick<FileIntake, 'pickFiles' | 'takeFiles'> {
  isImporting?: boolean;
  kind?: LibraryMaterial;
  /** The personal category of which the files become members. */
  category?: ElementRef;
}

/** Adds files to its page, also those that are dropped there. */
export function UploadButton({ kind, category, pickFiles, takeFiles, isImporting }: UploadButtonProps) {
  const { p } = useLocale();
  const button = useRef<HTMLButtonElement>(null);
  useDroppedFiles(button, (files) => void takeFiles(files, kind, category));
  useEffect(() => {
    // Files can be added without a connection, too.
    loadAhead(loadImport).catch(() => {});
  }, []);
  return (
    <button
      ref={button}
      type="button"
      className="k-button main"
      aria-disabled={isImporting}
      onClick={() => void pickFiles(kind, category)}
    >
      <Icon name="upload" />
      {p(UPLOAD_FILES_LABEL)}
    </button>
  );
}
