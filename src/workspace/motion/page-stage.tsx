import { memo, type ReactNode, type Ref, type RefObject, useImperativeHandle, useLayoutEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import type { Plane } from '../../content/vocabulary/planes';
import { ComingIn } from '../../ui/motion/coming-in';
import './page-stage.css';
import { stopSurface } from './slide-engine';
import { useFocusOnPage } from './use-focus-on-page';

export interface StagePage {
  /** Identifies the page and its content. */
  key: string;
  plane: Plane;
  /** "dark" or "light", by the plane's background colour. */
  tone: string;
  isHome: boolean;
  /** The view's key, if the page is the first one beside a home. */
  overview?: string;
}

export interface Stage<Page> {
  /**
   * Renders a page beside the current one, synchronously. If it becomes the current one, it stays rendered after
   * `hide`.
   */
  show(page: Page): { element: HTMLElement; hide(): void };
  /** Changes to another page synchronously. The old one stays rendered until the returned function is called. */
  turn(go: () => void): () => void;
}

interface PageStageProps<Page> {
  ref: Ref<Stage<Page>>;
  surface: RefObject<HTMLElement | null>;
  current: Page;
  children(page: Page, isCurrent: boolean): ReactNode;
}

/**
 * Renders the current page and, during slides, its neighbours. A page keeps its DOM from when it is first visible as a
 * neighbour until it has left, so nothing is rendered twice.
 */
export function PageStage<Page extends StagePage>({ ref, surface, current, children }: PageStageProps<Page>) {
  const [others, setOthers] = useState<readonly Other<Page>[]>([]);

  useImperativeHandle(ref, () => {
    const keep = (page: Page, isLeaving: boolean) => {
      const other = { page, isLeaving };
      setOthers((kept) => [...kept, other]);
      return () => setOthers((kept) => kept.filter((entry) => entry !== other));
    };
    return {
      show(page) {
        const hide = flushSync(() => keep(page, false));
        return { element: surface.current!.querySelector<HTMLElement>(`[data-page="${CSS.escape(page.key)}"]`)!, hide };
      },
      turn: (go) =>
        flushSync(() => {
          const letGo = keep(current, true);
          go();
          return letGo;
        }),
    };
  }, [surface, current]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody may open another page while this one still moves
  useLayoutEffect(() => stopSurface(surface.current!), [surface, current.key]);

  // Changing this makes the browser repaint the whole page, so it waits until the slide has ended.
  const isInert = ({ key }: Page) => others.some(({ page, isLeaving }) => page.key === key && !isLeaving);
  useFocusOnPage(surface, isInert(current) ? undefined : current.key);

  const pages = new Map([...others.map(({ page }) => page), current].map((page) => [page.key, page]));
  return (
    <main
      ref={surface}
      className="kfw-surface"
      data-workspace-home={current.isHome}
      data-workspace-overview={current.overview}
    >
      {/* A stable order, since moving an element in the DOM resets its scroll position. */}
      {[...pages.values()]
        .sort((one, other) => (one.key < other.key ? -1 : 1))
        .map((page) => {
          const isCurrent = page.key === current.key;
          return (
            <div
              key={page.key}
              className="kfw-page"
              data-page={page.key}
              data-current={isCurrent || undefined}
              data-plane={page.plane}
              data-tone={page.tone}
              data-workspace-home={page.isHome}
              data-workspace-overview={page.overview}
              inert={isInert(page)}
            >
              <Drawn page={page} isCurrent={isCurrent} draw={children} />
            </div>
          );
        })}
    </main>
  );
}

interface Other<Page> {
  page: Page;
  /** The previous page, unless it is a neighbour. */
  isLeaving: boolean;
}

interface DrawnProps<Page> {
  page: Page;
  isCurrent: boolean;
  draw(page: Page, isCurrent: boolean): ReactNode;
}

const DrawnPage = <Page,>({ page, isCurrent, draw }: DrawnProps<Page>) => (
  <ComingIn value={!isCurrent}>{draw(page, isCurrent)}</ComingIn>
);

/**
 * Leaving and arriving pages keep their content, since the current work may be another one. The current page doesn't
 * re-render.
 */
const Drawn = memo(
  DrawnPage,
  (before, { isCurrent, draw }) => !isCurrent || (before.isCurrent && before.draw === draw),
) as typeof DrawnPage;
