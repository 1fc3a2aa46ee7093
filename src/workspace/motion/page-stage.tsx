import { memo, type ReactNode, type Ref, type RefObject, useImperativeHandle, useLayoutEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import type { Plane } from '../../content/vocabulary/planes';
import { ComingIn } from '../../ui/pieces/in-turn';
import './page-stage.css';
import { stopSurface } from './slide-engine';
import { useFocusOnPage } from './use-focus-on-page';

export interface StagePage {
  /** Of the page and what it shows: with another key it's another page. */
  key: string;
  plane: Plane;
  /** The tone of the plane's paper. */
  tone: string;
  isHome: boolean;
  /** The view, when the page is the first one beside a home. */
  overview?: string;
}

export interface Stage<Page> {
  /** Draws a page beside the current one, at once. Should it become the current one, it can be used after `hide`. */
  show(page: Page): { element: HTMLElement; hide(): void };
  /** Goes on to another page at once. The old one stays drawn until the answer is called. */
  turn(go: () => void): () => void;
}

interface PageStageProps<Page> {
  ref: Ref<Stage<Page>>;
  surface: RefObject<HTMLElement | null>;
  current: Page;
  children(page: Page, isCurrent: boolean): ReactNode;
}

/**
 * Holds the current page and, while pages move, those that come and go. Each stays the same from the moment it's first
 * seen beside another until it has left, so that nothing is drawn twice.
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

  // Changing this makes the browser draw the whole page again, so it waits until nothing moves any more.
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
      {/* Always in the same order: an element that is put elsewhere forgets how far it was scrolled. */}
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
  /** Was the current one, and isn't a neighbour. */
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

/** What comes or goes stays as it was drawn, as its work may not be the current one. The current page notices nothing. */
const Drawn = memo(
  DrawnPage,
  (before, { isCurrent, draw }) => !isCurrent || (before.isCurrent && before.draw === draw),
) as typeof DrawnPage;
