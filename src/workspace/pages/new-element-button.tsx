import { LISTS_LABEL, NEW_ELEMENT_LABEL } from '../../content/texts/workspace-labels';
import { openEditorMenu } from '../../elements';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../../ui/icons/icon';

/** The way to write a work of one's own or to install one, and beside it the way to the lists. */
export function NewElementButton({ onLists }: { onLists(): void }) {
  const { p } = useLocale();
  return (
    <>
      <button type="button" className="k-button main" onClick={() => openEditorMenu(null)}>
        <Icon name="plus" />
        {p(NEW_ELEMENT_LABEL)}
      </button>
      <IconButton name="more" label={p(LISTS_LABEL)} onClick={onLists} />
    </>
  );
}
