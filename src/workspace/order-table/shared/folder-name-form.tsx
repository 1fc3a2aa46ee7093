import { WORDS } from '../../../content/texts/words';
import { useLocale } from '../../../shell/language/locale';
import { FormFoot } from '../../../ui/fields/form-foot';
import { KeptForm } from '../../../ui/fields/kept-form';
import { inOneLine } from '../../../ui/fields/one-line';
import { PanelField } from '../../../ui/fields/panel-field';
import { selectText } from '../../../ui/fields/select-text';
import type { FormValues } from '../../../ui/fields/use-kept-form';
import { FormSheet } from '../../../ui/overlay/form-sheet';
import { ORDER_TABLE_LABELS } from './table-texts';

interface FolderNameFormProps {
  /** The purpose of the form. */
  label: string;
  name: string;
  /** The key of the folder, unless it's a new one. What was typed stays with it, whatever it's called elsewhere. */
  folder?: string;
  /** Called with a non-blank name. Returns whether the folder has it now. */
  onSave(name: string): boolean;
  onClose(): void;
}

/** A form for the name of a folder. The table behind it stays visible. */
export function FolderNameForm({ label, name, folder = '', onSave, onClose }: FolderNameFormProps) {
  const { p } = useLocale();
  const submit = (fields: FormData, changes: FormValues): boolean => {
    // Another window may have given it a new name.
    if (folder && changes.title === undefined) {
      onClose();
      return true;
    }
    const title = (changes.title ?? `${fields.get('title')}`).trim();
    return title !== '' && onSave(title);
  };
  return (
    <FormSheet title={label} onClose={onClose}>
      <KeptForm name={`folder-name:${folder}`} stored={{ title: name }} className="k-form" onSave={submit}>
        <PanelField label={p(ORDER_TABLE_LABELS.folderName)}>
          <input
            name="title"
            dir="auto"
            defaultValue={inOneLine(name)}
            maxLength={120}
            pattern=".*\S.*"
            required
            data-autofocus
            ref={selectText}
          />
        </PanelField>
        <FormFoot save={p(WORDS.save)} onBack={onClose} />
      </KeptForm>
    </FormSheet>
  );
}
