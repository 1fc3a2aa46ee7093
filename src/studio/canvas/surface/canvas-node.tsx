import { type CSSProperties, type KeyboardEvent, memo } from 'react';
import { joinParts } from '../../../base/text';
import { inkOn } from '../../../model/board/node-style';
import type { DatedNode } from '../../../model/board/stored-dates';
import type { BoardDocument, BoardNode } from '../../../model/board/types';
import { elementTitle } from '../../../model/edit/naming';
import { standardRecordOf } from '../../../model/element/standard-record';
import { useLocale } from '../../../shell/language/locale';
import { nodeFrameStyle } from '../../../ui/cards/box-style';
import { NodeCard } from '../../../ui/cards/node-card';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { elementDetail } from '../../../ui/records/element-detail';
import { cardFacts } from '../../../ui/records/entry-meta';
import { longestWord } from '../../../ui/tiles/breakable-name';
import { useToday } from '../../../ui/use-minute';
import { cardName } from '../../core/card-name';
import { openSubBoard } from '../../core/open-sub-board';
import { useStudioState } from '../../view/studio-context';
import { CANVAS_LABELS } from '../canvas-labels';
import { showFocusedCard } from '../commands/keep-in-sight';
import { openPanel } from '../commands/panels';
import { patchCard } from '../commands/selection';
import { applyTool } from '../pointer/effects';
import { useBoard, useCanvas, useCanvasState } from '../use-canvas';
import { FAR, NEAR } from './paint-camera';

interface CanvasNodeProps {
  node: DatedNode;
  /** A board with the files of the card. It may be older than the card. */
  files: BoardDocument;
  background: BoardDocument['background'];
  isSelected: boolean;
  isStart: boolean;
  isDimmed: boolean;
}

const MEDIA: readonly string[] = ['video', 'audio', 'file'];
const WITH_CONTROLS: readonly string[] = [...MEDIA, 'list', 'task', 'link', 'map'];

/** The space around and between the texts of a card, and the height of a line in relation to its letters. */
const [PADDING, GAP, LINE] = [14, 6, 1.3];
/** The space beside the texts, that of the checkbox, and the width of a letter in relation to its height. */
const [SIDE, CHECK, LETTER] = [16, 36, 0.6];

/** A card on the free canvas. Gestures are handled by the viewport. */
export const CanvasNode = memo(({ node, files, background, isSelected, isStart, isDimmed }: CanvasNodeProps) => {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const isMarked = isSelected || isStart;
  // Only marked cards depend on the zoom, so only they are rendered when it changes.
  const zoom = useCanvasState((state) => (isMarked ? state.zoom : 1));
  const { id, kind, shadow, animation, locked, submapId, priority, operation } = node;
  const pictureSize = useCanvasState(({ zoom }) =>
    kind !== 'image' ? 'page' : zoom < FAR ? 'tile' : zoom > NEAR ? 'whole' : 'page',
  );
  const record = useStudioState(({ root }) => standardRecordOf(root, { boardId: files.id, nodeId: id }));
  const facts = cardFacts(node, record, locale);
  // The result of a function block depends on what is connected with it.
  const board = useBoard((newest) => (operation ? newest : files));
  const classes = [
    'vx-node',
    `vx-node-${kind}`,
    `vx-shadow-${shadow}`,
    `vx-animation-${animation}`,
    isSelected && 'is-selected',
    locked && 'is-locked',
    isDimmed && 'is-dimmed',
    isStart && 'is-connection-start',
    node.align === 'center' && 'is-centred',
    node.bold && 'is-bold',
  ];
  const control = {
    tabIndex: 0,
    'aria-label': joinParts(cardName(node, locale), elementDetail(node, locale, useToday()), facts),
    // Screen readers may hide what is inside a button, so cards with controls or results are groups.
    ...(WITH_CONTROLS.includes(kind) || submapId || operation
      ? { role: 'group', 'aria-current': isSelected }
      : { role: 'button', 'aria-pressed': isSelected }),
  };
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.target !== event.currentTarget || (event.key !== 'Enter' && event.key !== ' ')) return;
    event.preventDefault();
    event.stopPropagation();
    if (!applyTool(canvas, id)) openCard(canvas, node, event.shiftKey);
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it has one of two roles
    <div
      ref={(element) => {
        if (!element) return;
        canvas.parts.cards.set(id, element);
        return () => void canvas.parts.cards.delete(id);
      }}
      className={classes.filter(Boolean).join(' ')}
      data-node-id={id}
      {...control}
      style={{ ...frameStyle(node, isMarked ? zoom : undefined), color: inkOn(background, node) }}
      onFocus={({ target }) => {
        const isByKey = target.matches(':focus-visible');
        canvas.parts.reached = isByKey ? id : undefined;
        if (isByKey) showFocusedCard(canvas, id);
      }}
      onKeyDown={onKeyDown}
    >
      <div className="vx-node-surface k-node">
        <NodeCard
          node={node}
          board={board}
          locale={locale}
          selected={isSelected}
          pictureSize={pictureSize}
          dates={node}
          facts={facts}
          onPatch={(patch) => patchCard(canvas, id, patch)}
          onOpenMap={submapId ? () => openSubBoard(canvas.studio, node) : undefined}
        />
      </div>
      {isSelected && MEDIA.includes(kind) && (
        <span className="vx-media-grip" title={p(CANVAS_LABELS.pan)}>
          <Icon name="grip" />
        </span>
      )}
      {priority && (
        <span className="vx-priority" role="img" aria-label={p(CANVAS_LABELS.priority)}>
          <MotifIcon name="priority" />
        </span>
      )}
      {isSelected && !locked && <span className="vx-resize-handle" data-resize="true" />}
      {isSelected && locked && (
        <span className="vx-lock-badge">
          <Icon name="lock" size={12} />
        </span>
      )}
    </div>
  );
});

/** Without needless transforms, since the browser would paint each card separately. */
const frameStyle = (node: BoardNode, zoom: number | undefined): CSSProperties => ({
  ...nodeFrameStyle(node),
  ...(node.rotation === 0 && { transform: undefined }),
  ...({ '--name-lines': nameLines(node), '--name-size': nameSize(node), '--zoom': zoom } as CSSProperties),
});

/** How many lines of a name fit on its card, beside a date or hashtags at the foot. */
function nameLines({ h, strokeWidth, fontSize, start, end, moment, tags }: BoardNode): number {
  const hasFoot = tags !== '' || start || end || moment;
  const room = h - 2 * strokeWidth - 2 * PADDING - (hasFoot ? 1.2 * fontSize + GAP : 0);
  return Math.max(1, Math.floor(room / (LINE * fontSize)));
}

/** How much smaller a name is than the card's other letters, so that its longest word stays whole. */
function nameSize(node: BoardNode): number {
  const { kind, w, strokeWidth, fontSize } = node;
  const room = w - 2 * strokeWidth - 2 * SIDE - (kind === 'task' ? CHECK : 0);
  return Math.min(1, Math.max(0.75, room / (LETTER * fontSize * longestWord(elementTitle(node)))));
}

/** Opens the sub-board of a card, else the card in the design panel. */
export function openCard(canvas: ReturnType<typeof useCanvas>, node: BoardNode, adds = false): void {
  if (node.submapId && !adds) {
    openSubBoard(canvas.studio, node);
    return;
  }
  const { selection } = canvas.store.getState();
  const others = adds ? selection.filter((id) => id !== node.id) : [];
  canvas.store.setState({ selection: [...others, node.id], selectedEdge: undefined });
  openPanel(canvas, 'design');
}
