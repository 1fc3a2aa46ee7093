import { freeName } from '../../../base/text';
import { functionalCategoryDefinition } from '../../../content/categories/category-definitions';
import { useLocale } from '../../../shell/language/locale';
import { selectText } from '../../../ui/fields/select-text';
import { forgetForm } from '../../../ui/fields/use-kept-form';
import { useKeptState } from '../../../ui/fields/use-kept-state';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { DESK_SELECTION_LABELS as LABELS } from './selection-labels';
import type { DeskSelection } from './use-desk-selection';

/** Lists the books that were taken off the desk. */
export function RestoreButton({ selection }: { selection: DeskSelection }) {
  const { p } = useLocale();
  const { active, hidden, setMode } = selection;
  if (active || hidden.length === 0) return null;
  return (
    <div className="selection at-rest" data-kfw-no-gesture>
      <IconButton name="undo" label={p(LABELS.restore)} onClick={() => setMode('restore')} />
    </div>
  );
}

/** The bar at the foot of the desk with the actions for the selected books. */
export function DeskSelectionToolbar({ selection }: { selection: DeskSelection }) {
  const { p } = useLocale();
  const { active, mode, setMode, failed } = selection;
  if (!active) return null;
  return (
    <section ref={keepClearOfNotices} className="selection" aria-label={p(LABELS.selection)} data-kfw-no-gesture>
      <div className="bar">
        {(mode === 'move' || mode === 'folder') && (
          <IconButton name="return" label={p(LABELS.back)} onClick={() => setMode('actions')} />
        )}
        <Choices selection={selection} />
        <IconButton name="close" label={p(LABELS.close)} onClick={selection.clear} />
      </div>
      {failed && <p role="alert">{p(LABELS.error)}</p>}
    </section>
  );
}

function Choices({ selection }: { selection: DeskSelection }) {
  const { locale, p } = useLocale();
  const { mode, setMode, keys, hidden, chosenFolders, categories } = selection;
  switch (mode) {
    case 'actions':
      return (
        <div className="actions">
          <output aria-label={p(LABELS.selection)}>{keys.length}</output>
          <button type="button" onClick={() => setMode('folder')}>
            <MotifIcon name="folder" />
            {p(LABELS.create)}
          </button>
          <button type="button" onClick={() => setMode('move')}>
            <MotifIcon name="move" />
            {p(LABELS.move)}
          </button>
          <button type="button" onClick={selection.remove}>
            <MotifIcon name="remove" />
            {p(LABELS.remove)}
          </button>
        </div>
      );
    case 'folder':
      return <FolderForm selection={selection} />;
    case 'move':
      return (
        <div className="choices">
          {chosenFolders.map(({ mapRef, title }) => (
            <button key={mapRef.nodeId} type="button" className="k-chip" onClick={() => selection.moveFolder(mapRef)}>
              <Icon name="group" size={20} />
              <bdi>{title}</bdi>
            </button>
          ))}
          {categories.map((category) => (
            <button key={category} type="button" className="k-chip" onClick={() => selection.moveCategory(category)}>
              {functionalCategoryDefinition(category, locale).title}
            </button>
          ))}
        </div>
      );
    case 'restore':
      return (
        <div className="choices">
          {hidden.map(({ key, ref, title }) => (
            <button key={key} type="button" className="k-chip" onClick={() => selection.restore(ref)}>
              <bdi>{title}</bdi>
            </button>
          ))}
        </div>
      );
  }
}

function FolderForm({ selection }: { selection: DeskSelection }) {
  const { p } = useLocale();
  const [name, setName] = useKeptState('desk-folder', freeName(p(LABELS.folder), selection.usedNames));
  return (
    <form
      className="choices"
      onSubmit={(event) => {
        event.preventDefault();
        selection.create(name);
        forgetForm('desk-folder');
      }}
    >
      <input
        // biome-ignore lint/a11y/noAutofocus: the person has just asked for this field
        autoFocus
        aria-label={p(LABELS.title)}
        dir="auto"
        maxLength={120}
        value={name}
        onChange={({ target }) => setName(target.value)}
        ref={selectText}
      />
      <button type="submit" className="k-button main" disabled={!name.trim()}>
        {p(LABELS.create)}
      </button>
    </form>
  );
}
