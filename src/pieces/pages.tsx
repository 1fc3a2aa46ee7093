/*
 * Puts pages full of tiles on a stage on which they can be swiped sideways. The gesture starts at
 * the title bar: while it runs, it asks for a neighbouring page and has the stage show it, and
 * when it completes, the slide engine turns the stage to that page. The page number in React state
 * is the one source from which the stage, the title and the tiles are drawn.
 */
import { useRef, useState } from 'react';
import { LongList } from '../ui/pieces/long-list';
import { TitleBar } from '../ui/pieces/title-bar';
import { Tile } from '../ui/tiles/tile';
import { TileArt } from '../ui/tiles/tile-art';
import { PageStage, type Stage, type StagePage } from '../workspace/motion/page-stage';
import { slideTransition } from '../workspace/motion/slide-engine';
import { useSwipeGesture } from '../workspace/motion/swipe-gesture';
import { Specimen, useSample } from './specimen';

const TILES = Array.from({ length: 200 }, (_, index) => index);
/**
 * Counted from zero, so there are three pages, 0 to 2, with the titles 1 to 3.
 */
const LAST_PAGE = 2;

/**
 * Returns a new object on each call, but the key is the number as text, so the same page has the
 * same key every time.
 */
const pageNumber = (number: number): StagePage & { number: number } => ({
  number,
  key: `${number}`,
  plane: 'order',
  tone: 'light',
  isHome: false,
});

/** Pages with many tiles, to measure swipes. */
export function Pages() {
  const sampleText = useSample();
  const [number, setNumber] = useState(0);
  const surface = useRef<HTMLElement>(null);
  const handle = useRef<HTMLButtonElement>(null);
  const stage = useRef<Stage<ReturnType<typeof pageNumber>>>(null);
  const hasPage = (other: number) => other >= 0 && other <= LAST_PAGE;

  useSwipeGesture(handle, {
    enabled: true,
    previewSurface: surface,
    context: number,
    // Returning undefined means that there is no page to pull in. This holds for the vertical axis
    // and beyond both ends: on page 0 a step of -1 leads to -1, which hasPage refuses.
    neighbor(axis, step) {
      const next = number + step;
      if (axis === 'Y' || !hasPage(next)) return undefined;
      return { reveal: false, show: () => stage.current!.show(pageNumber(next)) };
    },
    // Checks the range again, so that on page 2 a step of 1 does nothing. The new number is set
    // inside the callback for the stage's turn, which is itself handed to the slide engine and not
    // called here.
    onHorizontal(step) {
      const turn = () => stage.current!.turn(() => setNumber(number + step));
      if (hasPage(number + step)) slideTransition(surface.current!, turn, 'X', step);
    },
    onVertical() {},
  });
  return (
    <Specimen wide id="pages" title={sampleText('Seiten zum Ziehen', 'صفحات للسحب')}>
      <div className="k-place pages" data-workspace-level="order">
        <PageStage ref={stage} surface={surface} current={pageNumber(number)}>
          {(page) => <TilePage page={page.number} />}
        </PageStage>
        <div className="k-bars">
          <TitleBar title={sampleText(`Seite ${number + 1}`, `صفحة ${number + 1}`)} pull={{ ref: handle }} />
        </div>
      </div>
    </Specimen>
  );
}

/**
 * The kinds shift by one with each page: the first tile is a note on page 0, a task on page 1 and
 * a document on page 2. The remainder stays within 0 to 3, so the lookup always finds a name.
 */
function TilePage({ page }: { page: number }) {
  return (
    <div className="scroller">
      <LongList className="table" items={TILES}>
        {(index) => (
          <li key={index}>
            <Tile name={`${page + 1}.${index + 1}`}>
              <TileArt plane="order" name={['note', 'task', 'document', 'image'][(index + page) % 4]!} />
            </Tile>
          </li>
        )}
      </LongList>
    </div>
  );
}
