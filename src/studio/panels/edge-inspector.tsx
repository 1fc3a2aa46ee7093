import { CONNECTION_LABELS } from '../../content/texts/kinds/connection-labels';
import type { BoardEdge } from '../../model/board/types';
import { EDGE_STYLES } from '../../model/board/vocabulary';
import { useLocale } from '../../shell/language/locale';
import { DateInput } from '../../ui/fields/date-input';
import { PanelField, RangeField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { selectText } from '../../ui/fields/select-text';
import { TextArea, TextInput } from '../../ui/fields/text-input';
import { CANVAS_LABELS } from '../canvas/canvas-labels';
import { ColorPicker } from './color-picker';

interface EdgeInspectorProps {
  edge: BoardEdge;
  /** The names of the cards that it connects. */
  cards: string | undefined;
  patch(changes: Partial<BoardEdge>): void;
}

/** Edits a connection. Use its id as key, since fields keep what is being typed. */
export function EdgeInspector({ edge, cards, patch }: EdgeInspectorProps) {
  const { p } = useLocale();
  return (
    <div className="vx-inspector">
      <PanelField label={p(CONNECTION_LABELS.relation)}>
        <TextInput
          ref={selectText}
          maxLength={120}
          aria-description={cards}
          value={edge.label}
          onChange={(label) => patch({ label })}
        />
      </PanelField>
      <PanelField label={p(CONNECTION_LABELS.effect)}>
        <TextArea rows={4} maxLength={1000} value={edge.effect} onChange={(effect) => patch({ effect })} />
      </PanelField>
      <PanelField label={p(CONNECTION_LABELS.source)}>
        <TextInput maxLength={500} value={edge.source} onChange={(source) => patch({ source })} />
      </PanelField>
      <PanelField label={p(CANVAS_LABELS.lineStyle)}>
        <SelectInput
          options={EDGE_STYLES}
          value={edge.style}
          label={(style) => p(CANVAS_LABELS[style])}
          onChange={(style) => patch({ style })}
        />
      </PanelField>
      <ColorPicker label={p(CANVAS_LABELS.colour)} value={edge.color} onChange={(color) => patch({ color })} />
      <RangeField
        label={p(CANVAS_LABELS.width)}
        min={0.5}
        max={12}
        step={0.5}
        value={edge.width}
        onChange={(width) => patch({ width })}
      />
      <PanelField label={p(CANVAS_LABELS.time)}>
        <DateInput value={edge.date} onChange={(date) => patch({ date })} />
      </PanelField>
    </div>
  );
}
