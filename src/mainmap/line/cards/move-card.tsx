import { useState } from 'react';
import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { WORDS } from '../../../content/texts/words';
import { nodesById } from '../../../model/board/board-path';
import { shownName } from '../../../model/edit/naming';
import { useLocale } from '../../../shell/language/locale';
import { FormFoot } from '../../../ui/fields/form-foot';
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
    <form
      className="k-card k-form"
      data-vx-control
      onSubmit={(event) => {
        event.preventDefault();
        transferItem(map, nodeId, target);
      }}
    >
      <div>
        <h2 className="k-h4" dir="auto">
          {node ? shownName(node, board, locale) : p(DESIGN_LABELS.move)}
        </h2>
        <p className="k-small">{p(DESIGN_LABELS.local)}</p>
      </div>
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
      <FormFoot save={p(WORDS.move)} isOff={!node || node.locked || !target} onBack={() => closeLine(map)} />
    </form>
  );
}
