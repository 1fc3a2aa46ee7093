import type { KeyboardEvent, ReactNode, RefObject } from 'react';
import { LAYER_COLOR_LABEL, SEARCH_ATLAS_LABEL } from '../../content/texts/workspace-labels';
import { LEVELS_LABEL } from '../../content/vocabulary/planes';
import { useLocale } from '../../shell/locale';
import { IconButton } from '../../ui/icons/icon';
import { TitleBar } from '../../ui/pieces/title-bar';
import type { Axis, Step } from '../navigation/plane-grid';

interface PlaneTitleBarProps {
  title: string;
  /** The handle, for the gestures that begin on it. */
  surfaceRef: RefObject<HTMLButtonElement | null>;
  onMove(step: Step): void;
  onLevel(step: Step): void;
  onOverview(): void;
  onSearch(): void;
  /** Only homes have a colour to choose. */
  onColor?: () => void;
  /** The tool of the page, in place of the search. */
  tool?: ReactNode;
}

/** The same ways for the arrow keys as for a finger. Places don't turn with the language. */
const ARROWS: Readonly<Record<string, [Axis, Step]>> = {
  ArrowLeft: ['X', -1],
  ArrowRight: ['X', 1],
  ArrowUp: ['Y', 1],
  ArrowDown: ['Y', -1],
};

/** Names the page and leads on from it. Taps and swipes on the name belong to the gestures. */
export function PlaneTitleBar({
  title,
  surfaceRef,
  onMove,
  onLevel,
  onOverview,
  onSearch,
  onColor,
  tool,
}: PlaneTitleBarProps) {
  const { p } = useLocale();
  const goByKey = (event: KeyboardEvent) => {
    const way = ARROWS[event.key];
    if (!way || event.altKey || event.ctrlKey || event.metaKey) return;
    event.preventDefault();
    const [axis, step] = way;
    if (axis === 'X') onMove(step);
    else onLevel(step);
  };
  return (
    <TitleBar
      title={title}
      start={<IconButton name="levels" label={p(LEVELS_LABEL)} onClick={onOverview} />}
      pull={{
        ref: surfaceRef,
        onKeyDown: goByKey,
        children: <canvas />,
        ...{ 'data-korvo-swipe-surface': true },
      }}
      end={
        tool ??
        (onColor ? (
          <IconButton name="paint" label={p(LAYER_COLOR_LABEL)} onClick={onColor} />
        ) : (
          <IconButton name="search" label={p(SEARCH_ATLAS_LABEL)} onClick={onSearch} />
        ))
      }
    />
  );
}
