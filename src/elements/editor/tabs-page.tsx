import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { WORDS } from '../../content/texts/words';
import { PLANES, type Plane } from '../../content/vocabulary/planes';
import { layWallpaper } from '../../model/editor/plane-wallpaper';
import { planeWallpaperSource } from '../../model/editor/plane-wallpaper-source';
import { landscapeImage } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { offerUndo } from '../../ui/notices/offer-undo';
import { ElementImage } from '../../ui/tiles/element-image';
import { useEditor } from './editor-context';
import { EditorTool } from './editor-tool';
import { EDITOR_PLANE_LABELS } from './planes/editor-planes';

/** Chooses the pictures behind the three planes. */
export function TabsPage() {
  const { state, send, root, change, pick } = useEditor();
  const { p } = useLocale();
  const { tabPlane } = state;
  const showLandscape = () => {
    const removed = change((draft) => layWallpaper(draft, tabPlane, null));
    if (removed) offerUndo(`${p(WORDS.removed)} · ${p(EDITOR_LABELS.cover)}`, removed.step);
  };
  const pictureOf = (plane: Plane) => planeWallpaperSource(root, plane) ?? landscapeImage(plane).src;
  return (
    <div className="ked-tabs">
      <div className="choice">
        {PLANES.map((plane) => (
          <button
            key={plane}
            type="button"
            data-plane={plane}
            aria-pressed={plane === tabPlane}
            onClick={() => send({ type: 'tab', plane })}
          >
            <ElementImage source={pictureOf(plane)} />
            {EDITOR_PLANE_LABELS[plane]}
          </button>
        ))}
      </div>
      <ElementImage
        key={tabPlane}
        className="large"
        data-plane={tabPlane}
        source={pictureOf(tabPlane)}
        size="page"
        alt={EDITOR_PLANE_LABELS[tabPlane]}
      />
      <div className="acts">
        <EditorTool icon="image" label={p(EDITOR_LABELS.cover)} action={() => pick('wall')} />
        <EditorTool
          icon="undo"
          label={p(EDITOR_LABELS.default)}
          disabled={!planeWallpaperSource(root, tabPlane)}
          action={showLandscape}
        />
        <EditorTool icon="upload" label={p(EDITOR_LABELS.take)} action={() => pick('import')} />
      </div>
    </div>
  );
}
