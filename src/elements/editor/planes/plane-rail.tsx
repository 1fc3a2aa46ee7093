import { LEVELS_LABEL, PLANES } from '../../../content/vocabulary/planes';
import { useLocale } from '../../../shell/language/locale';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { useEditor } from '../editor-context';
import { EDITOR_PLANE_LABELS } from './editor-planes';

/** Switches between the three pages of a work in the editor, one for each plane. */
export function PlaneRail() {
  const { state, send } = useEditor();
  const { p } = useLocale();
  return (
    <nav ref={keepClearOfNotices} className="ked-rail" aria-label={p(LEVELS_LABEL)}>
      {PLANES.map((plane) => (
        <button
          key={plane}
          type="button"
          className="k-stone"
          aria-pressed={plane === state.plane}
          onClick={() => send({ type: 'plane', plane })}
        >
          <MotifIcon name={plane} />
          {EDITOR_PLANE_LABELS[plane]}
        </button>
      ))}
    </nav>
  );
}
