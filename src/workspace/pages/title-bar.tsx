import type { KeyboardEvent, ReactNode, RefObject } from 'react';
import { LAYER_COLOR_LABEL, SEARCH_ATLAS_LABEL } from '../../content/texts/workspace-labels';
import { LEVELS_LABEL } from '../../content/vocabulary/planes';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { SpokenStatus } from '../../ui/pieces/spoken-status';
import { TitleBar } from '../../ui/pieces/title-bar';
import type { Axis, Step } from '../navigation/plane-grid';

/** Names the current page for screen readers. */
export const PAGE_TITLE_ID = 'korvo-page-title';

interface PlaneTitleBarProps {
  title: string;
  lang?: string;
  /** The element on which gestures start. */
  surfaceRef: RefObject<HTMLButtonElement | null>;
  onMove(step: Step): void;
  onLevel(step: Step): void;
  onOverview(): void;
  onSearch(): void;
  /** Only homes have a background colour to choose. */
  onColor?: () => void;
  /** The page's tool, instead of the search. */
  tool?: ReactNode;
}

/** Arrow keys do the same as swipes. Directions are the same in every language. */
const ARROWS: Readonly<Record<string, [Axis, Step]>> = {
  ArrowLeft: ['X', -1],
  ArrowRight: ['X', 1],
  ArrowUp: ['Y', 1],
  ArrowDown: ['Y', -1],
};

/** Who has the focus on the page itself has heard its name. */
const isOnPage = () => !!document.activeElement?.matches('section');

/** The title bar of a page. Taps and swipes on the title are handled as gestures. */
export function PlaneTitleBar({
  title,
  lang,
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
    <>
      <SpokenStatus isHeard={isOnPage}>{title}</SpokenStatus>
      <TitleBar
        title={title}
        lang={lang}
        start={<IconButton name="levels" label={p(LEVELS_LABEL)} onClick={onOverview} />}
        pull={{
          ref: surfaceRef,
          id: PAGE_TITLE_ID,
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
    </>
  );
}
