import { localizedText } from '../../base/languages';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { NEW_ELEMENT_LABEL } from '../../content/texts/workspace-labels';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { useEditor } from './editor-context';
import { ExplainedRow } from './explained-row';

const EDITOR_MENU_NOTES = {
  create: localizedText(
    'Ein Werk aus Texten, Bildern und Dateien',
    'A work of texts, pictures and files',
    'Une œuvre de textes, d’images et de fichiers',
    'عمل من نصوص وصور وملفات',
    'Metin, resim ve dosyalardan bir eser',
    'Una obra de textos, imágenes y archivos',
  ),
  tabs: localizedText(
    'Hintergrundbilder der Ebenen sowie Werke aus Dateien',
    'Wallpapers for the levels, and works from files',
    'Fonds d’écran des niveaux et œuvres à partir de fichiers',
    'خلفيات المستويات، وأعمال من ملفات',
    'Katmanların arka planları ve dosyalardan eserler',
    'Fondos para los niveles y obras a partir de archivos',
  ),
};

/** What one can begin with. A tap beside it goes back. */
export function EditorMenu({ onCreate }: { onCreate(): void }) {
  const { send } = useEditor();
  const { p, t } = useLocale();
  const back = () => send({ type: 'back' });
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: Escape does the same
    // biome-ignore lint/a11y/noStaticElementInteractions: the ground is no control, it only gives way
    <div className="ked-menu" onClick={(event) => event.target === event.currentTarget && back()}>
      <section className="k-sheet">
        <header>
          <h2 className="k-h">{p(NEW_ELEMENT_LABEL)}</h2>
          <IconButton name="close" label={t('close')} onClick={back} />
        </header>
        <ExplainedRow
          icon="plus"
          word={p(EDITOR_LABELS.create)}
          note={p(EDITOR_MENU_NOTES.create)}
          onClick={onCreate}
          isFirst
        />
        <ExplainedRow icon="tabs" word="Tabs" note={p(EDITOR_MENU_NOTES.tabs)} onClick={() => send({ type: 'tabs' })} />
      </section>
    </div>
  );
}
