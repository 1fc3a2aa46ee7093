import { useRef } from 'react';
import { useLocale } from '../../../shell/language/locale';
import { KeptForm } from '../../../ui/fields/kept-form';
import { PanelField } from '../../../ui/fields/panel-field';
import { selectText } from '../../../ui/fields/select-text';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import './folder-name-form.css';
import { ORDER_TABLE_LABELS } from './table-texts';

interface FolderNameFormProps {
  /** The purpose of the form. */
  label: string;
  name: string;
  /** The key of the folder, unless it's a new one. What was typed stays with it, whatever it's called elsewhere. */
  folder?: string;
  /** The labels of its buttons. */
  save: string;
  back: string;
  /** Called with a non-blank name. Returns whether the folder has it now. */
  onSave(name: string): boolean;
  onClose(): void;
}

/** A form for the name of a folder. The table behind it stays visible. */
export function FolderNameForm({ label, name, folder = '', save, back, onSave, onClose }: FolderNameFormProps) {
  const { p } = useLocale();
  const form = useRef<HTMLFormElement>(null);
  useOverlay({ open: true, onClose, history: false, surface: form });
  const submit = (fields: FormData): boolean => {
    const title = `${fields.get('title')}`.trim();
    return title !== '' && onSave(title);
  };
  return (
    <KeptForm
      ref={form}
      name={`folder-name:${folder}`}
      className="k-sheet folder-name"
      aria-label={label}
      onSave={submit}
    >
      <PanelField label={p(ORDER_TABLE_LABELS.folderName)}>
        <input
          name="title"
          dir="auto"
          defaultValue={name}
          maxLength={120}
          pattern=".*\S.*"
          required
          data-autofocus
          ref={selectText}
        />
      </PanelField>
      <footer>
        <button type="reset" className="k-button" onClick={onClose}>
          {back}
        </button>
        <button type="submit" className="k-button main">
          {save}
        </button>
      </footer>
    </KeptForm>
  );
}
