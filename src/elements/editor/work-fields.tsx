import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import type { BoardNode } from '../../model/board/types';
import { formName } from '../../model/edit/naming';
import { editElement } from '../../model/element/edit-element';
import { lastingKey } from '../../model/element/kept-refs';
import { formText, hasFixedText } from '../../model/element/text/element-text';
import type { ElementRef } from '../../model/records/element-ref';
import { LONGEST_BODY } from '../../model/records/limits';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { TextArea, WrappingInput } from '../../ui/fields/text-input';
import { useNameField } from '../../ui/fields/use-name-field';
import { hasKeyboard } from '../../ui/focus-ring';
import { cleanPasted } from '../../ui/page-rules/clean-clipboard';
import { LockNote } from '../../ui/records/lock-note';
import { useEditor } from './editor-context';

interface WorkFieldsProps {
  /** The element whose name and text are changed. */
  element: ElementRef;
  node: BoardNode;
  textLabel: string;
  rows: number;
  /** One begins with the name while there is none. */
  isNamedFirst?: boolean;
  /** Takes the text that a paste would make of the one before, when it is too long for the field, and where it ends. */
  onLongText?(text: string, before: string, caret: number): void;
}

const LONGEST_NAME = 120;

/** The names that elements get when they are made. */
const FIRST_NAMES = ['element', 'text', 'free', 'folder'] as const;

/** Name and text of a work, or of one of its blocks. Its `lastingKey` is the component's key. */
export function WorkFields({ element, node, textLabel, rows, isNamedFirst, onLongText }: WorkFieldsProps) {
  const { change, state, root, project } = useEditor();
  const { p, locale } = useLocale();
  const key = lastingKey(root, element);
  // Shown as a placeholder, so that nobody has to delete it first.
  const title = formName(node, locale);
  const firstName = FIRST_NAMES.map((name) => p(EDITOR_LABELS[name])).find((name) => name === title);
  const write = (field: 'text' | 'body', text: string) =>
    change((draft) => editElement(draft, element, { [field]: text }), `editor:${key}:${field}`) !== undefined;
  const nameField = useNameField(title, (name) => write('text', name));
  return (
    <>
      <LockNote {...{ root, project, element }} />
      <PanelField label={p(EDITOR_LABELS.name)}>
        <WrappingInput
          readOnly={node.locked}
          {...nameField}
          value={firstName ? '' : nameField.value}
          placeholder={firstName}
          data-autofocus={(isNamedFirst && firstName && hasKeyboard()) || undefined}
          maxLength={LONGEST_NAME}
        />
      </PanelField>
      <PanelField label={textLabel}>
        <TextArea
          // A new text is written at once; its name can wait.
          data-autofocus={title === p(EDITOR_LABELS.text) || (state.panels.toWrite && !firstName) || undefined}
          readOnly={node.locked || hasFixedText(node)}
          value={formText(node, locale)}
          rows={rows}
          maxLength={LONGEST_BODY}
          onPaste={(event) => {
            const { value, selectionStart, selectionEnd, readOnly } = event.currentTarget;
            const pasted = cleanPasted(event.clipboardData.getData('text/plain'));
            const text = value.slice(0, selectionStart) + pasted + value.slice(selectionEnd);
            if (!onLongText || readOnly || text.length <= LONGEST_BODY) return;
            event.preventDefault();
            // What was typed before is reported first.
            event.currentTarget.blur();
            onLongText(text, value, selectionStart + pasted.length);
          }}
          onChange={(text) => write('body', text)}
        />
      </PanelField>
    </>
  );
}
