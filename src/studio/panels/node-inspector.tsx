import { type ReactNode, useEffect, useRef, useState } from 'react';
import { clamp } from '../../base/clamp';
import { daysOfNode } from '../../base/dates';
import type { LocalizedText } from '../../base/languages';
import { DESIGN_LABELS as D } from '../../content/texts/design-labels';
import { STUDIO_LABELS as S } from '../../content/texts/studio-labels';
import { isDefinitionBound } from '../../model/board/node-definition';
import type { BoardNode, NodeKind } from '../../model/board/types';
import { FONT_STACKS, NODE_SHAPES } from '../../model/board/vocabulary';
import { NODE_SIDES } from '../../model/canvas/canvas-changes';
import { patchForDays } from '../../model/edit/patch-for-days';
import { hasStructuredBody, structuredBodySummary } from '../../model/tool-records/structured-body';
import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../../ui/fields/check-field';
import { DateInput } from '../../ui/fields/date-input';
import { NumberInput } from '../../ui/fields/number-input';
import { PanelField, RangeField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { TextArea, TextInput } from '../../ui/fields/text-input';
import { Choice } from '../../ui/pieces/choice';
import { Fold } from '../../ui/pieces/fold';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { cardAddress } from '../canvas/surface/pasted-card';
import { useCanvas } from '../canvas/use-canvas';
import { ColorPicker } from './color-picker';
import { SHAPE_LABELS } from './shape-labels';

interface FieldsProps {
  node: BoardNode;
  patch(changes: Partial<BoardNode>): void;
}

const WITHOUT_BODY: readonly NodeKind[] = ['shape', 'symbol', 'image', 'video', 'swatch', 'frame', 'audio', 'file'];

/** Edits a card. Use the card's id as key, since fields keep what is being typed. */
export function NodeInspector({ node, patch }: FieldsProps) {
  const { p, locale } = useLocale();
  const { state } = useCanvas();
  const fields = useRef<HTMLDivElement>(null);
  const [asksForTitle] = useState(() => state.getState().asksForTitle);
  useEffect(() => {
    if (!asksForTitle) return;
    state.setState({ asksForTitle: false });
    // After the panel has chosen where the focus begins, if it has just opened.
    const frame = requestAnimationFrame(() => fields.current?.querySelector('input')?.select());
    return () => cancelAnimationFrame(frame);
  }, [state, asksForTitle]);
  const { kind, text } = node;
  const isBound = isDefinitionBound(node);
  const hint = { list: C.checklistHint, table: C.tableHint }[kind as string];
  return (
    <div ref={fields} className="vx-inspector" aria-disabled={node.locked || undefined}>
      <PanelField label={p(S.title)}>
        <TextInput
          data-autofocus={asksForTitle || undefined}
          maxLength={1000}
          readOnly={isBound}
          value={text}
          onChange={(next) => patch({ text: next })}
        />
      </PanelField>
      {!WITHOUT_BODY.includes(kind) && (
        <PanelField label={p(C.body)} hint={hint && p(hint)}>
          <TextArea
            rows={kind === 'code' ? 7 : 4}
            maxLength={10_000}
            readOnly={isBound || hasStructuredBody(node)}
            value={structuredBodySummary(node, locale)}
            onChange={(next) => patch({ body: next })}
          />
        </PanelField>
      )}
      {kind === 'link' && <AddressField {...{ node, patch }} />}
      {kind === 'shape' && <ShapeField {...{ node, patch }} label={S.shape} shapes={NODE_SHAPES} />}
      <LookFields {...{ node, patch }} />
      <TypeFields {...{ node, patch }} />
      <SizeFields {...{ node, patch }} />
      {(kind === 'image' || kind === 'video') && <MediaFields {...{ node, patch }} />}
      <FactFields {...{ node, patch }} />
      <Fold title={p(C.motion)}>
        <Options
          label={C.motion}
          options={{ none: C.noMotion, emerge: C.emerge, breathe: C.breathe, float: C.float }}
          value={node.animation}
          onChange={(animation) => patch({ animation })}
        />
      </Fold>
    </div>
  );
}

/** An unfinished address stays in the field, since the card could only keep it empty. */
function AddressField({ node, patch }: FieldsProps) {
  const { p } = useLocale();
  const [isWrong, setWrong] = useState(false);
  const keep = (text: string) => {
    const url = cardAddress(text);
    const isGood = url !== '' || text.trim() === '';
    setWrong(!isGood);
    if (!isGood) return false;
    patch({ url });
  };
  return (
    <PanelField label={p(C.url)} wrong={isWrong ? p(C.urlWrong) : undefined}>
      <TextInput type="url" inputMode="url" value={node.url} onChange={keep} />
    </PanelField>
  );
}

function LookFields({ node, patch }: FieldsProps) {
  const { p } = useLocale();
  return (
    <Fold title={p(D.design)} startsOpen>
      <ColorPicker label={p(D.tileFill)} value={node.fill} onChange={(fill) => patch({ fill })} />
      <CheckField label={p(D.gradient)} checked={node.gradient} onChange={(gradient) => patch({ gradient })} />
      {node.gradient && (
        <ColorPicker label={p(D.secondColor)} value={node.fill2} onChange={(fill2) => patch({ fill2 })} />
      )}
      <ColorPicker label={p(D.border)} value={node.stroke} onChange={(stroke) => patch({ stroke })} />
      <RangeField
        label={p(D.borderWidth)}
        min={0}
        max={12}
        value={node.strokeWidth}
        onChange={(strokeWidth) => patch({ strokeWidth })}
      />
      <Options
        label={D.border}
        options={{ solid: D.solid, dashed: D.dashed, dotted: D.dotted }}
        value={node.dash}
        onChange={(dash) => patch({ dash })}
      />
      <RangeField label={p(D.corners)} min={0} max={200} value={node.radius} onChange={(radius) => patch({ radius })} />
      <RangeField
        label={p(D.opacity)}
        min={0.05}
        max={1}
        step={0.05}
        value={node.opacity}
        onChange={(opacity) => patch({ opacity })}
      />
      <Options
        label={D.shadow}
        options={{ none: D.none, soft: D.soft, hard: D.hard, glow: D.glow }}
        value={node.shadow}
        onChange={(shadow) => patch({ shadow })}
      />
    </Fold>
  );
}

function TypeFields({ node, patch }: FieldsProps) {
  const { p } = useLocale();
  const fonts = Object.keys(FONT_STACKS) as BoardNode['font'][];
  return (
    <Fold title={p(D.typography)}>
      <ColorPicker label={p(D.foreground)} value={node.color} onChange={(color) => patch({ color })} />
      <PanelField label={p(D.font)}>
        <SelectInput
          options={fonts}
          value={node.font}
          label={(font) => p(D[font])}
          onChange={(font) => patch({ font })}
        />
      </PanelField>
      <RangeField
        label={p(D.fontSize)}
        min={8}
        max={120}
        value={node.fontSize}
        onChange={(fontSize) => patch({ fontSize })}
      />
      <div className="vx-text-style">
        <button type="button" className="k-chip" aria-pressed={node.bold} onClick={() => patch({ bold: !node.bold })}>
          <b>{p(D.bold)}</b>
        </button>
        <button
          type="button"
          className="k-chip"
          aria-pressed={node.italic}
          onClick={() => patch({ italic: !node.italic })}
        >
          <em>{p(D.italic)}</em>
        </button>
      </div>
      <Options
        label={D.align}
        options={{ left: D.left, center: D.center, right: D.right }}
        value={node.align}
        onChange={(align) => patch({ align })}
      />
    </Fold>
  );
}

function SizeFields({ node, patch }: FieldsProps) {
  const { p } = useLocale();
  const [keepsRatio, setKeepsRatio] = useState(false);
  const { w, h } = node;
  const setSize = (side: 'w' | 'h', value: number | null): void => {
    if (value === null) return;
    const [other, old] = side === 'w' ? (['h', w] as const) : (['w', h] as const);
    const scaled = clamp((node[other] * value) / old, ...NODE_SIDES);
    patch(keepsRatio ? { [side]: value, [other]: scaled } : { [side]: value });
  };
  const field = (side: 'w' | 'h', label: LocalizedText) => (
    <PanelField label={p(label)}>
      <NumberInput
        required
        min={NODE_SIDES[0]}
        max={NODE_SIDES[1]}
        value={Math.round(node[side])}
        onChange={(value) => setSize(side, value)}
      />
    </PanelField>
  );
  return (
    <Fold title={`${p(D.size)} & ${p(D.rotation)}`}>
      <div className="vx-size">
        {field('w', C.width)}
        {field('h', C.height)}
      </div>
      <CheckField label="↔ 1:1" checked={keepsRatio} onChange={setKeepsRatio} />
      <RangeField
        label={p(D.rotation)}
        min={-180}
        max={180}
        value={node.rotation}
        onChange={(rotation) => patch({ rotation })}
      />
    </Fold>
  );
}

/** Shapes that would leave almost nothing of a picture. */
const PICTURE_SHAPES = NODE_SHAPES.filter((shape) => shape !== 'bracket' && shape !== 'ring');

function MediaFields({ node, patch }: FieldsProps) {
  const { p } = useLocale();
  const range = (
    field: 'focusX' | 'focusY' | 'brightness' | 'saturation' | 'contrast' | 'blur',
    label: LocalizedText,
    max: number,
  ) => (
    <RangeField
      label={p(label)}
      min={0}
      max={max}
      value={node[field]}
      onChange={(value) => patch({ [field]: value })}
    />
  );
  return (
    <Fold title={p(C.media)} startsOpen>
      <ShapeField {...{ node, patch }} label={C.outline} shapes={PICTURE_SHAPES} />
      <Options
        label={D.fit}
        options={{ cover: C.pictureCover, contain: C.pictureWhole }}
        value={node.fit}
        onChange={(fit) => patch({ fit })}
      />
      {range('focusX', C.focusX, 100)}
      {range('focusY', C.focusY, 100)}
      {range('brightness', D.brightness, 200)}
      {range('saturation', D.saturation, 200)}
      {range('contrast', D.contrast, 200)}
      {range('blur', D.blur, 20)}
      <CheckField label={p(D.flip)} checked={node.flip} onChange={(flip) => patch({ flip })} />
      {node.kind === 'video' && (
        <CheckField label={p(C.loop)} checked={node.loop} onChange={(loop) => patch({ loop })} />
      )}
    </Fold>
  );
}

function FactFields({ node, patch }: FieldsProps) {
  const { p } = useLocale();
  const { start, end } = daysOfNode(node);
  return (
    <Fold title={`${p(C.time)} & Ruv`}>
      <div className="vx-size">
        <PanelField label={p(C.start)}>
          <DateInput value={start} onChange={(start) => patch(patchForDays(node, { start }))} />
        </PanelField>
        <PanelField label={p(C.end)}>
          <DateInput min={start || undefined} value={end} onChange={(end) => patch(patchForDays(node, { end }))} />
        </PanelField>
      </div>
      <Options
        label={S.status}
        options={{ open: S.open, progress: C.progress, done: S.done }}
        value={node.status}
        onChange={(status) => patch({ status })}
      />
      <CheckField label={p(C.priority)} checked={node.priority} onChange={(priority) => patch({ priority })} />
      <PanelField label={p(C.tags)}>
        <TextInput maxLength={1000} value={node.tags} onChange={(tags) => patch({ tags })} />
      </PanelField>
      <PanelField label={p(C.source)}>
        <TextArea
          rows={2}
          maxLength={500}
          // A work pass is known by its source.
          readOnly={isDefinitionBound(node) || hasStructuredBody(node)}
          value={node.source}
          onChange={(source) => patch({ source })}
        />
      </PanelField>
    </Fold>
  );
}

interface ShapeFieldProps extends FieldsProps {
  label: LocalizedText;
  shapes: readonly BoardNode['shape'][];
}

function ShapeField({ node, patch, label, shapes }: ShapeFieldProps) {
  const { p } = useLocale();
  return (
    <PanelField label={p(label)}>
      <SelectInput
        options={shapes}
        value={node.shape}
        label={(shape) => p(SHAPE_LABELS[shape])}
        onChange={(shape) => patch({ shape })}
      />
    </PanelField>
  );
}

interface OptionsProps<Value extends string> {
  label: LocalizedText;
  options: Record<Value, LocalizedText>;
  value: Value;
  onChange(value: Value): void;
}

function Options<Value extends string>({ label, options, value, onChange }: OptionsProps<Value>): ReactNode {
  const { p } = useLocale();
  const names = Object.keys(options) as Value[];
  return (
    <Choice
      label={p(label)}
      options={names.map((name) => ({ value: name, label: p(options[name]) }))}
      value={value}
      onChange={onChange}
    />
  );
}
