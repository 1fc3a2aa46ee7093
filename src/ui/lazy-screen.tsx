import { type ComponentType, type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { onPageRestored } from '../base/page-cache';
import { WORDS } from '../content/texts/words';
import { useLocale } from '../shell/language/locale';
import { loadAhead } from './load-ahead';
import { adviseOnMissingPart, MISSING_PART, type MissingPartAdvice } from './notices/missing-part';
import { pageHistory } from './overlay/history';
import { useOverlay } from './overlay/use-overlay';
import { Loading } from './pieces/loading';
import { Trouble } from './pieces/trouble';

type Covering = {
  /** Closes the screen, also while it loads and when it can't be loaded. */
  onClose?: (() => void) | undefined;
  /** What is open above it. It waits while this one loads: of two dialogs, the one that opens later covers the other. */
  above?: ReactNode;
};

type LazyScreen<Props> = ComponentType<Props & Covering> & {
  /** Loads the screen ahead, for when it will probably be opened. */
  prepare(): void;
};

/**
 * A component whose code is loaded when it is first rendered: `lazyScreen(() => import('../readers').then((m) =>
 * m.PdfViewer))`. Call it once, below the imports. If loading fails, only this component shows an error.
 */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>): LazyScreen<Props> {
  let Screen: ComponentType<Props> | undefined;
  const fetchScreen = async () => {
    Screen ??= await load();
  };

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each screen, not while rendering
  function Later({ above, ...given }: Props & Covering) {
    const props = given as Props & Covering;
    const { p } = useLocale();
    const [state, setState] = useState<'loading' | 'here' | MissingPartAdvice>(Screen ? 'here' : 'loading');

    // Also when it didn't arrive: a step back would close it together with what it would show.
    useLayoutEffect(() => (state === 'here' ? undefined : pageHistory.waitForScreen()), [state]);
    const { onClose } = props;
    useOverlay({ open: state !== 'here' && !!onClose, onClose: () => onClose?.(), history: false, inPage: true });

    useEffect(() => {
      // It may have arrived since this component was rendered; then it still has to be rendered again.
      if (state !== 'loading') return;
      let isShown = true;
      fetchScreen().then(
        () => isShown && setState('here'),
        async () => {
          const advice = await adviseOnMissingPart();
          // The connection may have been gone for a moment only.
          const next = advice.reload
            ? await fetchScreen().then(
                () => 'here' as const,
                () => advice,
              )
            : advice;
          if (isShown) setState(next);
        },
      );
      return () => {
        isShown = false;
      };
    }, [state]);

    useEffect(() => {
      if (state === 'here') return;
      const life = new AbortController();
      // Leaving the page has stopped the loading, and Safari doesn't ask a second time.
      onPageRestored(() => location.reload(), life.signal);
      return () => life.abort();
    }, [state]);

    useEffect(() => {
      if (typeof state === 'string') return;
      const retry = () => setState('loading');
      window.addEventListener('online', retry);
      return () => window.removeEventListener('online', retry);
    }, [state]);

    const withAbove = (screen: ReactNode) => (
      <>
        {screen}
        {above}
      </>
    );
    if (Screen) return withAbove(<Screen {...props} />);
    if (typeof state === 'string') return <Loading />;
    const { text, reload } = state;
    return withAbove(
      <Trouble
        title={p(MISSING_PART)}
        action={
          reload
            ? { label: p(reload.label), onClick: reload.run }
            : { label: p(WORDS.retry), onClick: () => setState('loading') }
        }
        otherAction={onClose && { label: p(WORDS.close), onClick: () => onClose() }}
      >
        {p(text)}
      </Trouble>,
    );
  }
  return Object.assign(Later, {
    // An error is shown when the screen is rendered.
    prepare: () => void loadAhead(fetchScreen).catch(() => {}),
  });
}
