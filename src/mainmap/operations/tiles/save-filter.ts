import { sameText } from '../../../base/languages';
import { cutText } from '../../../base/text';
import { type Draft, onRoot } from '../../../model/edit/edit-root';
import { createAtEnd } from '../../../model/edit/placing/place-at-end';
import { placeNode } from '../../../model/edit/placing/place-node';
import { chooseForMap } from '../../../model/edit/select-elements';
import type { CatalogueFilter } from '../../../model/public-map/catalogue-filter';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../../model/records/element-presentation';
import { changeProject } from '../../../ui/change-project';
import type { MapHandle } from '../../state/map-handle';
import { FILTER_SOURCE } from '../places/tap-item';
import { sayWhenStored } from '../say';

// The filter and its words are German in every language.
const SAVED = sameText('Filter als Element in Order gespeichert');
const DESCRIPTION = 'Gespeicherter Filter der öffentlichen Elements-Map';
const LONGEST_NAME = 120;

/** Makes an element that applies the filter again when it is tapped. */
export function saveFilterAsElement(map: MapHandle, name: string, filter: CatalogueFilter): void {
  const onSaving = sayWhenStored(SAVED);
  if (!changeProject(map.host(), (root) => addFilterElement(root, name, filter), { onSaving })) return;
  map.store.setState({ toolPanel: null });
}

const addFilterElement = onRoot((draft: Draft, name: string, filter: CatalogueFilter) => {
  const node = createAtEnd(draft.tree, 'note', {
    text: cutText(name, LONGEST_NAME),
    body: DESCRIPTION,
    source: FILTER_SOURCE + filterText(filter),
    customElement: true,
    fill: '#fffaf3',
    color: '#173d30',
    elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, motif: 'search' },
  });
  chooseForMap(draft, [placeNode(draft, node)], []);
});

/** Only what restricts the catalogue: a source holds 500 characters. */
function filterText(filter: CatalogueFilter): string {
  const isSet = (value: string | readonly string[]) => value.length > 0 && value !== 'all';
  return encodeURI(JSON.stringify(Object.fromEntries(Object.entries(filter).filter(([, value]) => isSet(value)))));
}
