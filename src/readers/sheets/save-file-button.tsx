import { savedName } from '../../model/board/files/named-files';
import type { BoardAsset } from '../../model/board/types';
import { readInWorker } from '../../shell/files/read-in-worker';
import { saveBlob } from '../../shell/files/save-file';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { useTask } from '../../ui/use-task';
import { SHEET_TEXTS } from './sheet-texts';

interface SaveFileButtonProps {
  asset: Pick<BoardAsset, 'src' | 'name'>;
  /** Of the element, which may have been renamed since. */
  title: string;
}

/** Saves the file of an element outside the app. */
export function SaveFileButton({ asset: { src, name }, title }: SaveFileButtonProps) {
  const { p } = useLocale();
  const { isBusy, hasFailed, run } = useTask();
  const save = async () => saveBlob(await readInWorker({ source: src }), savedName(title, name));
  return (
    <>
      <button type="button" className="k-button main" disabled={isBusy} onClick={() => run(save)}>
        <Icon name="download" />
        {p(SHEET_TEXTS.save)}
      </button>
      {hasFailed && <p role="status">{p(SHEET_TEXTS.notSaved)}</p>}
    </>
  );
}
