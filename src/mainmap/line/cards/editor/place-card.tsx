/*
 * Offers the actions that concern an element's place: designing, moving, making it the centre,
 * switching its surface, connecting and removing it. Designing and moving only open other lines or
 * surfaces, while the rest change the board through the host or the map's operations.
 * ConnectFields keeps its unfinished input in the map's state and clears it once the connection
 * has been handed over.
 */
import { DESIGN_LABELS } from '../../../../content/texts/design-labels';
import { MAP_LABELS } from '../../../../content/texts/map-labels';
import { isEditableNode } from '../../../../model/board/node-style';
import { elementPresentationOf } from '../../../../model/records/element-presentation';
import { patchMainmap } from '../../../../model/records/map/mainmap-document';
import { useLocale } from '../../../../shell/language/locale';
import { ElementOptions } from '../../../../ui/fields/element-options';
import { PanelField } from '../../../../ui/fields/panel-field';
import { MotifActionButton } from '../../../../ui/icons/motif-icon';
import { closeLine, openSystemLine } from '../../../operations/places/open-line';
import { openElementDesign } from '../../../operations/tiles/open-element';
import { patchItem } from '../../../operations/tiles/patch-item';
import { deleteNode } from '../../../operations/tiles/transfer';
import { useMap, useMapState } from '../../../state/map-context';
import { LINE_LABELS } from '../../line-labels';
import type { EditorCardProps } from './editor-cards';

/** Where an element lies and with what it is connected. */
export function PlaceCard({ node, board }: EditorCardProps) {
  const map = useMap();
  const { p } = useLocale();
  const { id, locked } = node;
  const presentation = elementPresentationOf(node);
  // Only `profile` counts as being on the profile; any other surface is treated as an inner one,
  // which decides both the button's label and what a click does.
  const isOnProfile = presentation.surface === 'profile';

  const makeCentre = () => {
    // The board is read at the moment of the click. Spreading the `board` from the last drawing
    // would drop changes made since then, because onChange receives a whole board.
    const newest = map.host().getBoard();
    // The new centre is patched into the existing `mainmap` settings; writing a bare object with
    // `centerId` would discard the others.
    map.host().onChange({ ...newest, mainmap: patchMainmap(newest.mainmap, { centerId: id }) });
  };
  const changeSurface = () => {
    // Switches between two values: `profile` becomes `inner`, and everything else becomes
    // `profile`.
    const surface = isOnProfile ? 'inner' : 'profile';
    // The presentation is written as a whole, so axis and steps are carried over and only
    // `surface` differs.
    patchItem(map, { node, board }, { elementPresentation: { ...presentation, surface } });
    closeLine(map);
  };
  return (
    <div className="k-card" data-vx-control>
      <div className="vx-action-row">
        <MotifActionButton
          name={p(DESIGN_LABELS.design)}
          motif="design"
          disabled={!isEditableNode(node)}
          onClick={() => openElementDesign(map, id)}
        />
        <MotifActionButton
          name={p(DESIGN_LABELS.move)}
          motif="move"
          disabled={locked}
          onClick={() => openSystemLine(map, '@move', { panelNodeId: id })}
        />
      </div>
      <button type="button" className="k-button quiet" disabled={locked} onClick={makeCentre}>
        {p(LINE_LABELS.chooseCenter)}
      </button>
      <button type="button" className="k-button quiet" disabled={locked} onClick={changeSurface}>
        {p(isOnProfile ? LINE_LABELS.makeInner : LINE_LABELS.makePost)}
      </button>
      <ConnectFields node={node} board={board} />
      <button type="button" className="k-button danger" disabled={locked} onClick={() => deleteNode(map, id)}>
        {p(MAP_LABELS.remove)}
      </button>
    </div>
  );
}

function ConnectFields({ node, board }: EditorCardProps) {
  const map = useMap();
  const { p } = useLocale();
  // Target and label lie in the map's state, not in the component, so they survive when the card
  // is taken down and drawn again. They are one pair for the whole map and do not belong to a
  // particular element.
  const target = useMapState(({ connectTarget }) => connectTarget);
  const label = useMapState(({ connectLabel }) => connectLabel);
  // The connection runs from this element to the chosen one. The label is handed over without
  // outer spaces, so ` leads to ` becomes `leads to`, and both fields are emptied for the next
  // connection.
  const connect = () => {
    map.host().onConnect(node.id, target, label.trim());
    map.store.setState({ connectTarget: '', connectLabel: '' });
  };
  // Connecting needs an unlocked element, a chosen target and a label with more than spaces in it.
  // The button tests the trimmed label, the same form that is handed over, so no blank name gets
  // through. The element itself is left out of the choices.
  return (
    <>
      <PanelField label={p(MAP_LABELS.connect)}>
        <select value={target} onChange={(event) => map.store.setState({ connectTarget: event.target.value })}>
          <option value="">—</option>
          <ElementOptions board={board} except={node.id} />
        </select>
      </PanelField>
      <PanelField label={p(MAP_LABELS.name)}>
        <input
          dir={label ? 'auto' : undefined}
          maxLength={200}
          value={label}
          onChange={(event) => map.store.setState({ connectLabel: event.target.value })}
        />
      </PanelField>
      <button
        type="button"
        className="k-button quiet"
        disabled={node.locked || !target || !label.trim()}
        onClick={connect}
      >
        {p(MAP_LABELS.connect)}
      </button>
    </>
  );
}
