import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { useEditor } from './editor-context';

/** The first page of the editor. A tap beside its buttons goes back. */
export function EditorMenu({ onCreate }: { onCreate(): void }) {
  const { send } = useEditor();
  const { p } = useLocale();
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: Escape does the same
    // biome-ignore lint/a11y/noStaticElementInteractions: the ground is no control, it only gives way
    <div className="ked-menu" onClick={(event) => event.target === event.currentTarget && send({ type: 'back' })}>
      <button type="button" onClick={onCreate} data-autofocus>
        <MotifIcon name="plus" />
        {p(EDITOR_LABELS.create)}
      </button>
      <button type="button" onClick={() => send({ type: 'tabs' })}>
        <MotifIcon name="tabs" />
        Tabs
      </button>
    </div>
  );
}
