import type { BoardNode } from '../../model/board/types';
import { isStorageFrame } from '../../model/edit/storage-boards';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { elementDetail } from '../../ui/records/element-detail';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { focusNode } from '../canvas/commands/camera';
import { patchCard } from '../canvas/commands/selection';
import { useCanvas, useCards, useSelection } from '../canvas/use-canvas';
import { cardName } from '../core/card-name';
import { ActionGrid, CanvasMark } from './action-grid';
import { DepthActions } from './depth-actions';

/** All cards, the uppermost first. */
export function LayersPanel() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const nodes = useCards();
  const selection = useSelection();
  return (
    <>
      <p className="k-small">{p(C.layersHint)}</p>
      {selection.length > 0 && (
        <ActionGrid>
          <DepthActions />
        </ActionGrid>
      )}
      <ul className="vx-layer-list">
        {nodes.toReversed().map((node) => (
          <li key={node.id} className={selection.includes(node.id) ? 'is-selected' : undefined}>
            <button type="button" className="what" onClick={() => focusNode(canvas, node.id)}>
              <CardSign node={node} />
              <span>
                <bdi>{cardName(node, locale)}</bdi> <bdi className="k-small">{elementDetail(node, locale)}</bdi>
              </span>
            </button>
            {!isStorageFrame(node) && (
              <IconButton
                name={node.locked ? 'lock' : 'unlock'}
                label={p(node.locked ? C.unlock : C.lock)}
                onClick={() => patchCard(canvas, node.id, { locked: !node.locked })}
              />
            )}
          </li>
        ))}
      </ul>
    </>
  );
}

function CardSign({ node: { kind, symbol } }: { node: BoardNode }) {
  if (kind === 'symbol') return <i className="sign">{symbol}</i>;
  if (kind === 'frame') return <CanvasMark name="frame" />;
  return <MotifIcon name={kind === 'image' ? 'image' : 'note'} />;
}
