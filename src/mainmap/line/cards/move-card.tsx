import { useState } from 'react';
import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { nodesById } from '../../../model/board/board-path';
import { shownName } from '../../../model/edit/naming';
import { useLocale } from '../../../shell/language/locale';
import { MotifActionButton } from '../../../ui/icons/motif-icon';
import { closeLine } from '../../operations/places/open-line';
import { moveTargets, transferItem } from '../../operations/tiles/transfer';
import { useMap, useMapState } from '../../state/map-context';

/** The orders into which the chosen element can move. */
export function MoveCard() {
  const map = useMap();
  const { p, locale } = useLocale();
  const board = useMapState((_state, host) => host.board);
  const nodeId = useMapState(({ panelNodeId }) => panelNodeId) ?? '';
  const [target, setTarget] = useState('');
  const node = nodesById(board.nodes).get(nodeId);
  return (
    <div className="k-card" data-vx-control>
      <h2 className="k-h4">
        {p(DESIGN_LABELS.move)}
        {node && (
          <>
            {' '}
            · <bdi>{shownName(node, board, locale)}</bdi>
          </>
        )}
      </h2>
      <p className="k-small">{p(DESIGN_LABELS.local)}</p>
      <div className="vx-action-row">
        {node &&
          moveTargets(map, nodeId).map(({ key, name, motif }) => (
            <MotifActionButton
              key={key}
              name={name}
              motif={motif}
              active={key === target}
              onClick={() => setTarget(key)}
            />
          ))}
      </div>
      <footer className="vx-action-row">
        <MotifActionButton name={p(DESIGN_LABELS.cancel)} motif="close" onClick={() => closeLine(map)} />
        <MotifActionButton
          name={p(DESIGN_LABELS.apply)}
          motif="save"
          disabled={!node || node.locked || !target}
          onClick={() => transferItem(map, nodeId, target)}
        />
      </footer>
    </div>
  );
}
