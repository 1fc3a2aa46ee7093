import { memo, type ReactNode, type Ref, type RefObject, useImperativeHandle, useState } from 'react';
import { flushSync } from 'react-dom';
import type { Plane } from '../../content/planes';
import './page-stage.css';

export interface StagePage {
  /** Of the page and what it shows: with another key it's another page. */
  key: string;
  plane: Plane;
  /** The tone of the plane's paper. */
  tone: string;
  isHome: boolean;
}

export interface Stage<Page> {
  /** Draws a page beside the current one, at once. */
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
  const [others, setOthers] = useState<readonly Page[]>([]);

  useImperativeHandle(ref, () => {
    const keep = (page: Page) => {
      // An object of its own, since the same page may be kept twice.
      const entry = { ...page };
      setOthers((kept) => [...kept, entry]);
      return () => setOthers((kept) => kept.filter((other) => other !== entry));
    };
    return {
      show(page) {
        const hide = flushSync(() => keep(page));
        return { element: surface.current!.querySelector<HTMLElement>(`[data-page="${CSS.escape(page.key)}"]`)!, hide };
      },
      turn: (go) =>
        flushSync(() => {
          const letGo = keep(current);
          go();
          return letGo;
        }),
    };
  }, [surface, current]);

  const pages = new Map([...others, current].map((page) => [page.key, page]));
  return (
    <main ref={surface} className="kfw-surface" data-workspace-home={current.isHome}>
      {/* Always in the same order: an element that is put elsewhere forgets how far it was scrolled. */}
      {[...pages.values()]
        .sort((one, other) => (one.key < other.key ? -1 : 1))
        .map((page) => (
          <div
            key={page.key}
            className="kfw-page"
            data-page={page.key}
            data-plane={page.plane}
            data-tone={page.tone}
            data-workspace-home={page.isHome}
            inert={page.key !== current.key}
          >
            <Drawn isCurrent={page.key === current.key}>{() => children(page, page.key === current.key)}</Drawn>
          </div>
        ))}
    </main>
  );
}

interface DrawnProps {
  isCurrent: boolean;
  children(): ReactNode;
}

/** What comes or goes stays as it was drawn: its work may not be the current one. */
const Drawn = memo(
  ({ children }: DrawnProps) => children(),
  (_, { isCurrent }) => !isCurrent,
);
