import { useState } from 'react';
import { setOrderMaterial } from '../../../model/order-table/placements';
import type { ElementRef } from '../../../model/records/element-ref';
import { createSourceOriginal } from '../../../model/sources/save-source-order';
import { useLocale } from '../../../shell/language/locale';
import { KeptForm } from '../../../ui/fields/kept-form';
import { PanelField } from '../../../ui/fields/panel-field';
import { Icon } from '../../../ui/icons/icon';
import { changeTable } from '../shared/change-table';
import { LIBRARY_LABELS as LABELS } from '../shared/library-texts';
import type { OnTableProps } from '../shared/table-props';
import { ORDER_TABLE_LABELS } from '../shared/table-texts';

/** "example.org/garden": an address without a scheme. */
const BARE_ADDRESS = /^[^\s:/?#]+\.[^\s:/?#.]+([/?#]|$)/;

interface SourceFormProps extends Pick<OnTableProps, 'getRoot' | 'onDocumentChange' | 'work'> {
  onSaved(source: ElementRef): void;
}

/** A form that adds a web site as a source. */
export function SourceForm({ onSaved, ...project }: SourceFormProps) {
  const { p } = useLocale();
  const [wrong, setWrong] = useState('');

  const save = (form: FormData): boolean => {
    const typed = `${form.get('url')}`.trim();
    const address = BARE_ADDRESS.test(typed) ? `https://${typed}` : typed;
    setWrong('');
    const saved = changeTable(
      project,
      (root) => {
        const source = createSourceOriginal(root, address, '', 'website');
        return { root: setOrderMaterial(source.root, source.ref, 'sources'), ref: source.ref };
      },
      { onRefused: (code) => setWrong(p(code === 'source-url' ? LABELS.invalid : ORDER_TABLE_LABELS.error)) },
    );
    if (saved) onSaved(saved.ref);
    return saved !== undefined;
  };

  return (
    // No browser validation: the project refuses invalid addresses, with a message in the page's language.
    <KeptForm name="source-address" className="source" noValidate onSave={save}>
      <PanelField label={p(LABELS.url)} wrong={wrong}>
        <input name="url" type="url" dir="ltr" placeholder="https://" autoComplete="off" required />
      </PanelField>
      <button type="submit" className="k-tool" aria-label={p(LABELS.url)} title={p(LABELS.url)}>
        <Icon name="plus" />
      </button>
    </KeptForm>
  );
}
