import type { Point } from '../../../base/geometry';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import type { TimelineDrop } from '../timeline/personal-timeline';

interface DropMarkParts {
  strip: HTMLElement;
  /** At the height of the time that it names. */
  mark: HTMLElement;
  /** A small picture of what is in the hand. */
  cover: HTMLImageElement;
  line: TimelineDrop;
  format(time: number): string;
}

/** Where the picture hangs, seen from the finger. */
const COVER = { x: 8, y: -50 };

export interface DropMark {
  /** Something was taken into the hand; its first picture shows what. */
  begin(source?: Element | null): void;
  follow(finger: Point): void;
  /** For whoever can't point: the time in the middle of the line. */
  showMiddle(): void;
  end(): void;
}

/** Shows what is dragged and the time below the finger, once a frame and past the drawing of everything else. */
export function createDropMark({ strip, mark, cover, line, format }: DropMarkParts): DropMark {
  const name = mark.querySelector('output')!;
  let top = 0;
  let shown: number | undefined;

  const aim = (time: number | undefined, y: number) => {
    mark.hidden = time === undefined;
    strip.toggleAttribute('data-drop-active', time !== undefined);
    if (time === undefined) return;
    mark.style.translate = `0 ${Math.round(y - top)}px`;
    if (time !== shown) name.textContent = format(time);
    shown = time;
  };
  const frames = createPageCoalescer(({ x, y }: Point) => {
    cover.style.translate = `${Math.round(x + COVER.x)}px ${Math.round(y + COVER.y)}px`;
    aim(line.at(x, y), y);
  });
  const measure = () => {
    top = strip.getBoundingClientRect().top;
    line.measure();
  };

  return {
    begin(source) {
      measure();
      const picture = source?.matches('img') ? source : source?.querySelector('img');
      cover.hidden = !picture;
      if (picture instanceof HTMLImageElement) cover.src = picture.currentSrc || picture.src;
    },
    follow: frames.push,
    showMiddle() {
      measure();
      const { top: start, height } = strip.querySelector('.field')!.getBoundingClientRect();
      aim(line.middle(), start + height / 2);
    },
    end() {
      frames.cancel();
      cover.hidden = true;
      aim(undefined, 0);
    },
  };
}
