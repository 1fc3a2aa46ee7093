/*
 * Lets a person arrange categories in a modal: a strip for the visible ones, settings for the
 * selected one and a library for the hidden ones. The three parts hold no project data; they
 * report to the panel, which writes each change through changeProject and gets the new list back
 * from the map state. Only the selection and the status text live here. A change of visibility
 * also has to look after the focus, since the pressed button can vanish with its row.
 */
import { useId, useRef, useState } from 'react';
import { type LocalizedText, textForLocale } from '../../../base/languages';
import {
  renameCategory,
  reorderCategory,
  setCategoryHidden,
  styleCategory,
} from '../../../model/categories/change-categories';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { usesKeys } from '../../../ui/focus-ring';
import { Icon } from '../../../ui/icons/icon';
import { Modal } from '../../../ui/overlay/modal';
import { currentCategory } from '../../camera/current-view';
import { openCategory, openCategoryItem } from '../../operations/places/categories';
import { useMap, useMapState } from '../../state/map-context';
import type { MapLevel } from '../../state/map-state';
import { ARRANGE_TEXTS } from './arrange-texts';
import { type ArrangedCategory, arrangedCategories } from './arranged-categories';
import './categories.css';
import { CategoryLibrary } from './category-library';
import { type CategoryChange, CategorySelection } from './category-selection';
import { CategoryStrip, showSelected } from './category-strip';
import { MoreLooks } from './more-looks';

/** The pressed control disappears together with its row: its neighbour takes the focus. */
function moveFocusToNeighbour(): void {
  // Read before the change, while the row is still in the list. Once removed, it would have no
  // siblings to ask.
  const row = document.activeElement?.closest('li');
  // The last row falls back to the one before it. A single row, or a button outside a list, gives
  // no neighbour.
  const neighbour = row?.nextElementSibling ?? row?.previousElementSibling;
  // Waits until the list has been drawn without the row.
  setTimeout(() => {
    // The browser gives the focus back to the body when the focused element is removed. If
    // something else holds it, the pressed button is still there or the focus has moved on, and it
    // stays.
    if (document.activeElement !== document.body) return;
    // Without a neighbour the button that closes the panel takes the focus, so that keys keep
    // working inside the modal.
    const next = neighbour?.querySelector('button') ?? document.querySelector<HTMLElement>('.vx-page-design-done');
    next?.focus();
  });
}

/** "Gestalten": the categories with their two pages, to arrange, to hide and to open. */
export function ArrangePanel() {
  const map = useMap();
  const { p, locale } = useLocale();
  const heading = useId();
  // The settings section, which gets the focus or is scrolled into view after a selection.
  const selection = useRef<HTMLElement>(null);
  const categories = useMapState(arrangedCategories);
  const activeId = useMapState((state, host) => currentCategory(state, host).id);
  const level = useMapState((state) => state.level);
  // The active category counts only for the first drawing. Later the selection is changed by the
  // person alone.
  const [selectedId, setSelectedId] = useState(activeId);
  const [status, setStatus] = useState('');

  const visible = categories.filter(({ hidden }) => !hidden);
  const hidden = categories.filter((category) => category.hidden);
  // Searches hidden categories too. So a category that has just been hidden stays selected, and
  // its settings can show it again.
  const categoryOf = (id: string) => categories.find((category) => category.id === id);
  // The home can't be hidden, so there is always a visible one.
  const selected = categoryOf(selectedId) ?? categoryOf(activeId) ?? visible[0]!;
  const current = { categoryId: activeId, level };

  const close = () => map.store.setState({ toolPanel: null });
  // Fills the status line at the foot of the panel, which screen readers announce. The text is put
  // into words at once, so it keeps the language it was said in.
  const say = (title: string, text: LocalizedText) => setStatus(`${title} · ${textForLocale(text, locale)}`);

  // Puts a category in the place of another. A drop onto itself or an id that is no longer listed
  // changes nothing, and only a stored move is announced.
  const move = (id: string, targetId: string) => {
    const category = categoryOf(id);
    if (!category || id === targetId || !categoryOf(targetId)) return;
    if (changeProject(map.host(), (root) => reorderCategory(root, id, targetId)))
      say(category.title, ARRANGE_TEXTS.moved);
  };
  // Applies the given fields and tells whether anything was stored. A field that is undefined
  // stays as it is, so an empty name still counts as a change of name.
  const change = ({ id, title }: ArrangedCategory, changes: CategoryChange) => {
    const { title: name, color, hidden: isHidden } = changes;
    // Has to come before the project changes, because it looks up the neighbours of the row that
    // is about to go.
    if (isHidden !== undefined) moveFocusToNeighbour();
    // Each call works on the root the one before it returned, so several fields end in one change.
    // The undo key names the fields and the category: a new colour for "a" gives
    // "category:color:a", the same for each further colour of it. Hiding and showing pass no key.
    const isChanged = changeProject(
      map.host(),
      (root) => {
        const renamed = name === undefined ? root : renameCategory(root, id, name);
        const styled = color === undefined ? renamed : styleCategory(renamed, id, { color });
        return isHidden === undefined ? styled : setCategoryHidden(styled, id, isHidden);
      },
      { undoKey: isHidden === undefined ? `category:${Object.keys(changes)}:${id}` : undefined },
    );
    // Only hiding and showing are announced. They take the category to another part of the panel.
    if (isChanged && isHidden !== undefined) say(title, isHidden ? ARRANGE_TEXTS.hidden : ARRANGE_TEXTS.shown);
    return isChanged !== undefined;
  };
  const open = (category: ArrangedCategory, plane: MapLevel) => openCategory(map, category, plane);
  /** By key one goes on in the settings, which come after all pages. */
  const select = (id: string) => {
    setSelectedId(id);
    // Works because the settings section has a tabIndex of -1: a script can focus it, though Tab
    // doesn't stop there.
    if (usesKeys()) selection.current?.focus();
  };

  return (
    <Modal
      open
      onClose={close}
      source="korvo:map-arrange"
      className="k k-screen vx-arrange"
      labelledBy={heading}
      onOpened={showSelected}
      data-vx-control
    >
      <header>
        <div>
          <small>KORVO</small>
          <h1 id={heading} className="k-h">
            {p(ARRANGE_TEXTS.title)}
          </h1>
        </div>
        <button type="button" className="k-button main vx-page-design-done" data-autofocus onClick={close}>
          {p(ARRANGE_TEXTS.done)}
          <Icon name="tick" />
        </button>
      </header>
      <div className="body">
        <div className="pages">
          <h2 className="k-group">
            {p(ARRANGE_TEXTS.visiblePages)} <span className="k-num">{visible.length}</span>
          </h2>
          <p className="k-small">{p(ARRANGE_TEXTS.visibleHint)}</p>
          <CategoryStrip
            categories={visible}
            selectedId={selected.id}
            current={current}
            onSelect={select}
            onOpen={open}
            onMove={move}
            onHide={(category) => change(category, { hidden: true })}
          />
        </div>
        <CategorySelection
          ref={selection}
          category={selected}
          visibleIds={visible.map(({ id }) => id)}
          current={current}
          onMove={move}
          onChange={change}
          onOpen={open}
          onOpenItem={(category, plane, item) => openCategoryItem(map, category, plane, item)}
        />
        <div className="more">
          {hidden.length > 0 && (
            <CategoryLibrary
              categories={hidden}
              selectedId={selected.id}
              onSelect={(id) => {
                // The settings may lie outside the view when the library is used. "nearest"
                // scrolls no further than needed, and not at all if they are already in view.
                select(id);
                selection.current?.scrollIntoView({ block: 'nearest' });
              }}
              onShow={(category) => {
                // Selects the category only if showing it was really stored. Otherwise the earlier
                // selection stays.
                if (change(category, { hidden: false })) setSelectedId(category.id);
              }}
            />
          )}
          <MoreLooks onCreated={setSelectedId} />
          <p className="k-small">
            {p(ARRANGE_TEXTS.intro)} {p(ARRANGE_TEXTS.kept)}
          </p>
          <p className="k-small" role="status">
            {status}
          </p>
        </div>
      </div>
    </Modal>
  );
}
