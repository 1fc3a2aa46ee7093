import { ICON_PICKER_IMAGES } from '../../../content/looks/icon-picker-images';
import { EDITOR_LABELS } from '../../../content/texts/editor-labels';
import { shownTitle } from '../../../model/board/shown-title';
import { customImageOnly } from '../../../model/collection/element-art';
import { itemText } from '../../../model/collection/element-tree-item';
import { rowPicture } from '../../../model/collection/shelf-rows';
import { readEditorLine } from '../../../model/editor/editor-line';
import { lastingKey } from '../../../model/element/kept-refs';
import { elementKey } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { ElementImage } from '../../../ui/tiles/element-image';
import { type OpenWork, useEditor } from '../editor-context';
import { useInsertPart } from '../use-insert-part';
import { WorkFields } from '../work-fields';

/** The blocks that fit on the sheet with the beginning of the text. */
const SHOWN_BLOCKS = 4;

/** The name, text and cover of a work, and how its text begins. */
export function IdentityPlane({ work: { ref, item, node } }: { work: OpenWork }) {
  const { pick, root, send } = useEditor();
  const { p, locale } = useLocale();
  const insert = useInsertPart(ref);
  const { children } = item;
  const cover = customImageOnly(rowPicture({ item, contents: children, members: children }, ICON_PICKER_IMAGES));
  const line = readEditorLine(root, ref).map(elementKey);
  const blocks = line.slice(0, SHOWN_BLOCKS).flatMap((key) => children.find((child) => child.key === key) ?? []);
  const write = () => {
    send({ type: 'plane', plane: 'elements' });
    if (line.length === 0) insert('text');
    // Among several parts, the person chooses.
    else if (line.length === 1 && blocks[0]) send({ type: 'select', ref: blocks[0].ref, toWrite: true });
  };
  return (
    <div className="ked-identity">
      <button
        type="button"
        className="cover"
        aria-label={p(EDITOR_LABELS.cover)}
        title={p(EDITOR_LABELS.cover)}
        style={cover ? { borderColor: node.fill } : undefined}
        onClick={() => pick('cover')}
      >
        {cover ? <ElementImage source={cover} size="page" /> : <MotifIcon name="image" />}
        {!cover && p(EDITOR_LABELS.cover)}
      </button>
      <WorkFields
        key={lastingKey(root, ref)}
        element={ref}
        node={node}
        textLabel={p(EDITOR_LABELS.intro)}
        rows={3}
        isNamedFirst
      />
      <button type="button" className="write" aria-label={p(EDITOR_LABELS.write)} onClick={write}>
        {blocks.length > 0 && (
          <span className="beginning">
            {blocks.map((block) => (
              <span key={block.key} dir="auto">
                <b>{shownTitle(block.title, locale)}</b>
                <span className="k-read">{itemText(block, locale)}</span>
              </span>
            ))}
          </span>
        )}
        <span className="k-button main">{p(EDITOR_LABELS.write)}</span>
      </button>
    </div>
  );
}
