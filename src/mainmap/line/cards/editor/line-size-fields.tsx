import { LINE_LABELS } from '../../../../content/texts/line-labels';
import { nodeSpan, resizeNodeSpan } from '../../../../model/board/tile-grid';
import type { BoardNode } from '../../../../model/board/types';
import { type ElementPresentation, elementPresentationOf } from '../../../../model/records/element-presentation';
import { useLocale } from '../../../../shell/locale';
import { SpanChoice } from '../../../../ui/design/span-choice';
import { FieldLabel } from '../../../../ui/fields/field-label';
import { Choice } from '../../../../ui/pieces/choice';
import { patchOpenNode } from '../../../operations/tiles/open-element';
import { useMap, useMapState } from '../../../state/map-context';

const STEPS = [3, 4, 5] as const;

/** The size of an element's tile, and how its line is laid out. */
export function LineSizeFields({ node }: { node: BoardNode }) {
  const map = useMap();
  const { p } = useLocale();
  const isInside = useMapState((_state, { trail }) => trail.length > 1);
  const presentation = elementPresentationOf(node);
  const change = (changes: Partial<ElementPresentation>) =>
    patchOpenNode(map, { elementPresentation: { ...presentation, ...changes } });
  return (
    <fieldset className="vx-line-sizes" disabled={node.locked}>
      {isInside && (
        <SpanChoice
          span={nodeSpan(node)}
          onChange={(span) => map.host().onChange(resizeNodeSpan(map.host().getBoard(), node.id, span))}
        />
      )}
      <FieldLabel name={p(LINE_LABELS.axis)}>
        <Choice
          label={p(LINE_LABELS.axis)}
          options={(['vertical', 'horizontal'] as const).map((value) => ({ value, label: p(LINE_LABELS[value]) }))}
          value={presentation.axis}
          onChange={(axis) => change({ axis })}
        />
      </FieldLabel>
      <FieldLabel name={p(LINE_LABELS.sizes)}>
        <Choice
          label={p(LINE_LABELS.sizes)}
          options={STEPS.map((steps) => ({ value: String(steps), label: String(steps) }))}
          value={String(presentation.steps)}
          onChange={(value) => {
            map.store.setState({ lineSize: 0 });
            change({ steps: STEPS.find((steps) => String(steps) === value) ?? presentation.steps });
          }}
        />
      </FieldLabel>
    </fieldset>
  );
}
