import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import type { BoardNode } from '../../model/board/types';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { editElement } from '../../model/standard-orders/standard-elements';
import { hasStructuredBody, structuredBodySummary } from '../../model/tool-records/structured-body';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { TextArea, TextInput } from '../../ui/fields/text-input';
import { useEditor } from './editor-context';

interface WorkFieldsProps {
  /** The element whose name and text are changed. */
  element: ElementRef;
  node: BoardNode;
  textLabel: string;
  rows: number;
}

/** What an element holds at most. */
const LONGEST_NAME = 120;
const LONGEST_TEXT = 10_000;

/** Name and text of a work, or of one of its blocks. */
export function WorkFields({ element, node, textLabel, rows }: WorkFieldsProps) {
  const { change } = useEditor();
  const { p, locale } = useLocale();
  const key = elementKey(element);
  const write = (field: 'text' | 'body', text: string) =>
    change((draft) => editElement(draft, element, { [field]: text }), `editor:${key}:${field}`) !== undefined;
  return (
    <>
      <PanelField label={p(EDITOR_LABELS.name)}>
        <TextInput
          key={key}
          value={node.text}
          maxLength={LONGEST_NAME}
          // A name can't be empty, so the last one is kept until there is another.
          onChange={(text) => text.trim() !== '' && write('text', text)}
        />
      </PanelField>
      <PanelField label={textLabel}>
        <TextArea
          key={key}
          readOnly={hasStructuredBody(node)}
          value={structuredBodySummary(node, locale)}
          rows={rows}
          maxLength={LONGEST_TEXT}
          onChange={(text) => write('body', text)}
        />
      </PanelField>
    </>
  );
}
