import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { customImageOnly, itemImage } from '../../../model/collection/element-art';
import { lineBlocksOf } from '../../../model/editor/editor-line';
import { functionalRecordOf } from '../../../model/records/functional-workspace';
import { useLocale } from '../../../shell/language/locale';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { ElementImage } from '../../../ui/tiles/element-image';
import { type OpenWork, useEditor } from '../editor-context';
import { useInsertPart } from '../use-insert-part';
import { WorkFields } from '../work-fields';

/** The name, text and cover of a work. */
export function IdentityPlane({ work: { ref, item, node } }: { work: OpenWork }) {
  const { pick, root, send } = useEditor();
  const { p } = useLocale();
  const insert = useInsertPart(ref);
  const cover = customImageOnly(itemImage(item));
  const write = () => {
    send({ type: 'plane', plane: 'elements' });
    if (lineBlocksOf(functionalRecordOf(root, ref)).length === 0) insert('text');
  };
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
        {!cover && p(EDITOR_LABELS.cover)}
      </button>
      <WorkFields element={ref} node={node} textLabel={p(EDITOR_LABELS.intro)} rows={3} isNamedFirst />
      <button type="button" className="k-button main" onClick={write}>
        {p(EDITOR_LABELS.write)}
      </button>
    </div>
  );
}
