import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import type { BoardDocument } from '../model/board/types';
import { validateBoardTree } from '../model/board/validate-tree';
import { boardTreeToGraph } from '../model/convert/board-tree-to-graph';
import { createStudio, type Studio } from '../studio/core/studio';
import { mapActions } from '../studio/view/map-actions';
import { NoticeLine } from '../studio/view/notice-line';
import { OpenCapture } from '../studio/view/open-capture';
import { useTilesProps } from '../studio/view/use-tiles-props';
import { closeNotices } from '../ui/notices/notices';
import type { TilesViewProps } from '../ui/tiles-view-props';
import { show } from './show';
// Loaded beforehand: its sentence would otherwise come in the middle of the next test.
import '../studio/core/undo/tell-step';

/**
 * A real studio that keeps its project in memory, for tests of screens. `show` renders a screen with the studio's
 * current properties; `own` replaces some of them.
 */
export function studioFor(root: BoardDocument, own: Partial<TilesViewProps> = {}) {
  // All screens share one store of notices; those of an earlier test would still stand there.
  closeNotices(() => true);
  const studio = createStudio(async (saved) => {
    const graph = boardTreeToGraph(saved);
    return { id: saved.id, updatedAt: saved.updatedAt, revision: 1, graph };
  });
  studio.store.setRoot(validateBoardTree(root));
  studio.store.setState({ phase: 'ready' });
  return {
    ...studio.store,
    studio,
    show: (render: Render) => show(<Screen studio={studio} own={own} render={render} />),
  };
}

/** The same for tests of the studio itself: `props()` returns the current properties. */
export function propsFor(root: BoardDocument) {
  const { show, ...studio } = studioFor(root);
  let given!: TilesViewProps;
  show((props) => {
    given = props;
    return null;
  });
  const props = () => {
    flushSync(() => {});
    return given;
  };
  return { ...studio, props };
}

type Render = (props: TilesViewProps) => ReactNode;

const PAGE = {
  motion: false,
  onMotion: () => {},
  onWorlds: () => {},
  onImport: () => {},
  homeEntry: false,
  onInitialElementOpened: () => {},
};

function Screen({ studio, own, render }: { studio: Studio; own: Partial<TilesViewProps>; render: Render }) {
  return (
    <>
      {render({ ...useTilesProps(studio, PAGE), ...mapActions(studio), ...own })}
      <OpenCapture requests={studio.capture.requests} />
      <NoticeLine store={studio.store} onSave={studio.autosave.saveNow} />
    </>
  );
}
