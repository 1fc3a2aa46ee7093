import type { Point } from '../../../base/geometry';
import { createPageCoalescer } from '../../../ui/motion/frame-coalescer';
import type { TimelineDrop } from '../timeline/personal-timeline';

interface DropMarkParts {
  strip: HTMLElement;
  /** Shown at the height of its time. */
  mark: HTMLElement;
  /** A small picture of the dragged element. */
  cover: HTMLImageElement;
  line: TimelineDrop;
  format(time: number): string;
}

/** The offset of the picture from the pointer. */
const COVER = { x: 8, y: -50 };

export interface DropMark {
  /** A drag begins; marks the source and shows its first picture. */
  begin(source?: Element | null): void;
  follow(finger: Point): void;
  /** For the keyboard: shows the time in the middle of the timeline. */
  showMiddle(): void;
  end(): void;
}

/** Shows the dragged element and the time under the pointer, once per frame and without React. */
export function createDropMark({ strip, mark, cover, line, format }: DropMarkParts): DropMark {
  const name = mark.querySelector('output')!;
  let top = 0;
  let shown: number | undefined;
  let dragged: Element | null | undefined;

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
      dragged = source;
      dragged?.setAttribute('data-scheduling', '');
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
      dragged?.removeAttribute('data-scheduling');
      cover.hidden = true;
      aim(undefined, 0);
    },
  };
}
