import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { type LineBlock, layOutBlock } from '../../../model/editor/editor-line';
import { type ElementRef, elementKey } from '../../../model/records/element-ref';
import { DEFAULT_LINE_BLOCK_LAYOUT, type LineBlockLayout } from '../../../model/records/element-relation';
import { useLocale } from '../../../shell/language/locale';
import { ColourInput } from '../../../ui/fields/colour-input';
import { FieldLabel } from '../../../ui/fields/field-label';
import { RangeField } from '../../../ui/fields/panel-field';
import { useEditor } from '../editor-context';
import { FREE_PAPER } from '../use-insert-part';

/** How one block is set in the line of a work. */
export function LayoutFields({ work, block }: { work: ElementRef; block: LineBlock }) {
  const { change } = useEditor();
  const { p } = useLocale();
  const { target, layout = DEFAULT_LINE_BLOCK_LAYOUT } = block;
  const write = (field: keyof LineBlockLayout, value: number | string) =>
    change(
      (draft) => layOutBlock(draft, work, target, { ...layout, [field]: value }),
      `editor:${elementKey(target)}:${field}`,
    );
  return (
    <>
      <RangeField
        label={p(EDITOR_LABELS.height)}
        min={0}
        max={160}
        step={5}
        value={layout.height}
        unit="%"
        onChange={(height) => write('height', height)}
      />
      <RangeField
        label={p(EDITOR_LABELS.gap)}
        min={0}
        max={160}
        step={4}
        value={layout.gap}
        onChange={(gap) => write('gap', gap)}
      />
      {layout.free && (
        <FieldLabel name={p(EDITOR_LABELS.color)}>
          <ColourInput
            value={layout.background ?? FREE_PAPER}
            onChange={(background) => write('background', background)}
          />
        </FieldLabel>
      )}
    </>
  );
}
