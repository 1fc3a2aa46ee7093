import { useState } from 'react';
import type { BoardAsset } from '../../model/board/types';
import { readInWorker } from '../../shell/files/read-in-worker';
import { saveBlob } from '../../shell/files/save-file';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { SHEET_TEXTS } from './sheet-texts';

/** Saves the file of an element outside the app. */
export function SaveFileButton({ asset: { src, name } }: { asset: Pick<BoardAsset, 'src' | 'name'> }) {
  const { p } = useLocale();
  const [state, setState] = useState<'saving' | 'failed'>();
  const save = async () => {
    setState('saving');
    try {
      await saveBlob(await readInWorker({ source: src }), name);
      setState(undefined);
    } catch {
      setState('failed');
    }
  };
  return (
    <>
      <button type="button" className="k-button main" disabled={state === 'saving'} onClick={save}>
        <Icon name="download" />
        {p(SHEET_TEXTS.save)}
      </button>
      {state === 'failed' && <p role="status">{p(SHEET_TEXTS.notSaved)}</p>}
    </>
  );
}
