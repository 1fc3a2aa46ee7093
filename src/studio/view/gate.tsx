import { useLayoutEffect } from 'react';
import { studioLabel } from '../../content/texts/studio-labels';
import { useLocale } from '../../shell/language/locale';
import { isStorageRefused } from '../../shell/stored';
import { pageHistory } from '../../ui/overlay/history';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { Loading } from '../../ui/pieces/loading';
import { OpeningGround } from '../../workspace';
import { activeProject } from '../core/projects/active-project';

/** Shown until the project is loaded. After an error it offers to try again. */
export function Gate({ failed, onRetry }: { failed: boolean; onRetry(): void }) {
  const { locale } = useLocale();
  useLayoutEffect(() => pageHistory.waitForScreen(), []);
  // No page is there to answer the device's back button, which would leave the app.
  useOverlay({ open: true, onClose: () => pageHistory.backIfPossible(), history: false, inPage: true });
  return (
    <OpeningGround projectId={activeProject() ?? ''}>
      <main className="k-gate vx-loading">
        {failed ? (
          <>
            <p className="brand">
              Korvo Ruv
              <span className="k-broken" aria-hidden="true">
                <i />
              </span>
            </p>
            <div className="card" role="alert">
              <h1 className="k-h">{studioLabel('loadFailed', locale)}</h1>
              <p>{studioLabel(isStorageRefused() ? 'storageRefused' : 'loadFailedHelp', locale)}</p>
              <button type="button" className="k-button main" onClick={onRetry}>
                {studioLabel('retry', locale)}
              </button>
            </div>
          </>
        ) : (
          <div className="brand">
            <h1>Korvo Ruv</h1>
            <Loading />
          </div>
        )}
      </main>
    </OpeningGround>
  );
}
