import { useMemo } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { boardTrail } from '../../model/board/board-path';
import { shownTitle } from '../../model/board/shown-title';
import { useLocale } from '../../shell/language/locale';
import type { TilesViewProps } from '../../ui/tiles-view-props';
import type { Studio } from '../core/studio';
import type { MapActions } from './map-actions';
import { tilesActions } from './tiles-actions';

/** Properties that the page adds to those of the studio. */
export type PageProps = Pick<
  TilesViewProps,
  'motion' | 'onMotion' | 'onWorlds' | 'onImport' | 'homeEntry' | 'initialElement' | 'onInitialElementOpened'
>;

/** What all screens get. The main map adds its own callbacks. */
export type ScreenProps = Omit<TilesViewProps, keyof MapActions>;

/** The properties for all screens. */
export function useTilesProps(studio: Studio, page: PageProps): ScreenProps {
  const { locale } = useLocale();
  const actions = useMemo(() => tilesActions(studio), [studio]);
  // The save state is excluded, so that saving doesn't re-render the screens.
  const {
    phase,
    root,
    trail,
    history,
    tasks,
    projects,
    capture,
    focusId,
    revealId,
    revealBoardId,
    opensRevealed,
    noteRequest,
  } = useStore(
    studio.store,
    useShallow(({ saveState, ...state }) => state),
  );
  const boards = useMemo(() => boardTrail(root, trail), [root, trail]);
  const worlds = useMemo(() => {
    const others = projects.filter(({ id, isTemplate }) => id !== root.id && !isTemplate);
    return [root, ...others].map(({ id, title }) => ({ id, title: shownTitle(title, locale) }));
  }, [root, projects, locale]);

  return {
    ...actions,
    ...page,
    board: boards.at(-1)!,
    rootBoard: root,
    shared: root.ruvCore,
    trail: boards,
    isLoading: phase === 'loading',
    interactive: true,
    busy: tasks > 0,
    canUndo: history.past.length > 0,
    canRedo: history.future.length > 0,
    worlds,
    capture,
    focusId,
    revealId,
    revealBoardId,
    opensRevealed,
    noteRequest,
  };
}
