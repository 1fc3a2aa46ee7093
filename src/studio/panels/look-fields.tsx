import { memo, useState } from 'react';
import { clamp } from '../../base/clamp';
import type { LocalizedText } from '../../base/languages';
import { DESIGN_LABELS as D } from '../../content/texts/design-labels';
import type { BoardNode } from '../../model/board/types';
import { FONT_STACKS, NODE_SHAPES } from '../../model/board/vocabulary';
import { NODE_SIDES } from '../../model/canvas/canvas-changes';
import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../../ui/fields/check-field';
import { NumberInput } from '../../ui/fields/number-input';
import { PanelField, RangeField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { Fold } from '../../ui/pieces/fold';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { ColorPicker } from './color-picker';
import { type NodeLooksProps, Options } from './node-fields';
import { SHAPE_LABELS } from './shape-labels';

export const LookFields = memo(({ node, patch }: NodeLooksProps) => {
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
});

export const TypeFields = memo(({ node, patch }: NodeLooksProps) => {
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
});

export const SizeFields = memo(({ node, patch }: NodeLooksProps) => {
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
});

/** Shapes that would leave almost nothing of a picture. */
const PICTURE_SHAPES = NODE_SHAPES.filter((shape) => shape !== 'bracket' && shape !== 'ring');

export const MediaFields = memo(({ node, patch }: NodeLooksProps) => {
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
});

export const MotionFields = memo(({ node, patch }: NodeLooksProps) => {
  const { p } = useLocale();
  return (
    <Fold title={p(C.motion)}>
      <Options
        label={C.motion}
        options={{ none: C.noMotion, emerge: C.emerge, breathe: C.breathe, float: C.float }}
        value={node.animation}
        onChange={(animation) => patch({ animation })}
      />
    </Fold>
  );
});

interface ShapeFieldProps extends NodeLooksProps {
  label: LocalizedText;
  shapes: readonly BoardNode['shape'][];
}

export function ShapeField({ node, patch, label, shapes }: ShapeFieldProps) {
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
