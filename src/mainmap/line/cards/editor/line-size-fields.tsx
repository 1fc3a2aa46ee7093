/*
 * Offers the tile size of an element and the axis and steps of its line. The size is a change to
 * the board and goes through the host, while axis and steps are part of the element's presentation
 * and go through patchItem.
 */
import { nodeSpan, resizeNodeSpan } from '../../../../model/board/tile-grid';
import { type ElementPresentation, elementPresentationOf } from '../../../../model/records/element-presentation';
import { SpanChoice } from '../../../../ui/design/span-choice';
import { patchItem } from '../../../operations/tiles/patch-item';
import { useMap, useMapState } from '../../../state/map-context';
import { LineShapeFields } from '../line-shape-fields';
import type { EditorCardProps } from './editor-cards';

/** The size of an element's tile, and how its line is laid out. */
export function LineSizeFields({ node, board }: EditorCardProps) {
  const map = useMap();
  // The size is offered only once the trail has more than one entry; with a single entry the
  // choice is left out.
  const isInside = useMapState((_state, { trail }) => trail.length > 1);
  const presentation = elementPresentationOf(node);
  // The patch replaces the whole presentation, so the present values are spread in first. Changing
  // only `steps` would otherwise lose `axis` and the `surface` that PlaceCard sets.
  const change = (changes: Partial<ElementPresentation>) =>
    patchItem(map, { node, board }, { elementPresentation: { ...presentation, ...changes } });
  return (
    <fieldset disabled={node.locked}>
      {isInside && (
        <SpanChoice
          span={nodeSpan(node)}
          onChange={(span) => map.host().onChange(resizeNodeSpan(map.host().getBoard(), node.id, span))}
        />
      )}
      <LineShapeFields
        axis={presentation.axis}
        steps={presentation.steps}
        onAxis={(axis) => change({ axis })}
        onSteps={(steps) => {
          // `lineSize` belongs to the map's state and not to the element. It goes back to 0 before
          // the new steps are stored, so a size chosen earlier does not remain beside them.
          map.store.setState({ lineSize: 0 });
          change({ steps });
        }}
      />
    </fieldset>
  );
}
