import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { customImageOnly, itemImage } from '../../../model/collection/element-art';
import { useLocale } from '../../../shell/language/locale';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { ElementImage } from '../../../ui/tiles/element-image';
import { type OpenWork, useEditor } from '../editor-context';
import { WorkFields } from '../work-fields';

/** The name, text and cover of a work. */
export function IdentityPlane({ work: { ref, item, node } }: { work: OpenWork }) {
  const { pick } = useEditor();
  const { p } = useLocale();
  const cover = customImageOnly(itemImage(item));
  return (
    <div className="ked-identity">
      <button
        type="button"
        className="cover"
        aria-label={p(EDITOR_LABELS.cover)}
        title={p(EDITOR_LABELS.cover)}
        style={{ borderColor: node.fill }}
        onClick={() => pick('cover')}
      >
        {cover ? <ElementImage source={cover} size="page" /> : <MotifIcon name="image" />}
      </button>
      <WorkFields element={ref} node={node} textLabel={p(EDITOR_LABELS.intro)} rows={3} />
    </div>
  );
}
