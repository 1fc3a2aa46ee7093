import { studioLabel } from '../../content/studio-labels';
import { landscapeOf } from '../../shell/assets';
import { useLocale } from '../../shell/locale';
import { Loading } from '../../ui/pieces/loading';

/** Stands until the project is there. When it can't be had, says so and offers another try. */
export function Gate({ failed, onRetry }: { failed: boolean; onRetry(): void }) {
  const { locale } = useLocale();
  return (
    <div className="k k-place vx-loading" data-plane="atlas">
      <img className="k-landscape" alt="" {...landscapeOf('atlas')} />
      <main className="k-gate">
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
              <p>{studioLabel('loadFailedHelp', locale)}</p>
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
    </div>
  );
}
