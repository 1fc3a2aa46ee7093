import { type ComponentType, useEffect, useState } from 'react';
import { WORDS } from '../content/texts/words';
import { useLocale } from '../shell/language/locale';
import { loadAhead } from './load-ahead';
import { MISSING_PART, MISSING_PART_ADVICE } from './notices/missing-part';
import { Loading } from './pieces/loading';
import { Trouble } from './pieces/trouble';

/** A screen that can't be loaded may cover others: with `onClose` it can be closed then too. */
type Closable = { onClose?: (() => void) | undefined };

export type LazyScreen<Props> = ComponentType<Props & Closable> & {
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
  function Later(props: Props & Closable) {
    const { p } = useLocale();
    const [state, setState] = useState<'loading' | 'here' | 'failed'>(Screen ? 'here' : 'loading');

    useEffect(() => {
      // It may have arrived since this component was rendered; then it still has to be rendered again.
      if (state !== 'loading') return;
      let isShown = true;
      fetchScreen().then(
        () => isShown && setState('here'),
        () => isShown && setState('failed'),
      );
      return () => {
        isShown = false;
      };
    }, [state]);

    useEffect(() => {
      if (state !== 'failed') return;
      const retry = () => setState('loading');
      window.addEventListener('online', retry);
      return () => window.removeEventListener('online', retry);
    }, [state]);

    if (Screen) return <Screen {...props} />;
    if (state === 'loading') return <Loading />;
    const { onClose } = props;
    return (
      <Trouble
        title={p(MISSING_PART)}
        action={{ label: p(WORDS.retry), onClick: () => setState('loading') }}
        otherAction={onClose && { label: p(WORDS.close), onClick: () => onClose() }}
      >
        {p(MISSING_PART_ADVICE)}
      </Trouble>
    );
  }
  return Object.assign(Later, {
    // An error is shown when the screen is rendered.
    prepare: () => void loadAhead(fetchScreen).catch(() => {}),
  });
}
