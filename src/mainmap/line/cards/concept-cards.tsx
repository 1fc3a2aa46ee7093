/*
 * Builds the line of a concept and draws two of its cards. conceptCards collects the elements
 * filed under the concept once and uses that list twice: for the priority card as a whole and for
 * one reading card per element. The definition card can add the concept to the map as a new
 * element, and the priority card opens the line of the element that is picked.
 */
import { textForLocale } from '../../../base/languages';
import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { type BoardTreeEntry, nodesWithTags } from '../../../model/board/tree';
import type { FunctionDefinition } from '../../../model/graph/function-definitions';
import { useLocale } from '../../../shell/language/locale';
import { ConceptArt } from '../../../ui/cards/concept-art';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { SafeLink } from '../../../ui/links/safe-link';
import { ReadableText } from '../../../ui/pieces/readable-text';
import type { MapItem } from '../../items/map-item';
import { nodeItem } from '../../items/node-item';
import { openItemLine } from '../../operations/places/open-line';
import { createConceptNode } from '../../operations/tiles/add-node';
import { useMap } from '../../state/map-context';
import { PriorityMap } from '../../widgets/priority-map';
import { LINE_LABELS } from '../line-labels';
import type { LineReelCard, LineView } from '../reel-card';
import { lineNodeCard } from './line-node-card';

/** A concept: what it means, what the person has filed under it, and its drawing. */
export function conceptCards({ item, source }: LineView, concept: FunctionDefinition): readonly LineReelCard[] {
  const { root, board } = source;
  // The search uses the key and every entry of the title, not only the title in the current
  // language. An element tagged in one language is therefore looked for in the others too. With
  // three title entries, four terms are passed.
  const tagged = nodesWithTags(root, [concept.key, ...concept.title]);
  return [
    {
      key: 'definition',
      itemId: item.id,
      title: item.title,
      // The definition always comes first. The priority card appears only if something is filed,
      // and the drawing comes last, only for a concept with a `modelId`; with two filed elements
      // and a model the line has five cards.
      draw: () => <DefinitionCard item={item} concept={concept} />,
    },
    ...(tagged.length > 0
      ? [{ key: 'ruv-priorities', draw: () => <TaggedCard concept={concept} tagged={tagged} /> }]
      : []),
    ...tagged.map((entry) => lineNodeCard(nodeItem(entry.node, entry.board, board.id))),
    ...(concept.modelId ? [{ key: 'study', draw: () => <ConceptArt kind={concept.key} /> }] : []),
  ];
}

interface ConceptProps {
  concept: FunctionDefinition;
}

function DefinitionCard({ item, concept }: ConceptProps & { item: MapItem }) {
  // Creating an element takes the concept's `id`, whereas the style class, the tag search and the
  // drawing use its `key`; the two must not be swapped.
  const map = useMap();
  const { p, locale } = useLocale();
  const { key, title, definition, source } = concept;
  return (
    <div className={`k-card vx-mm-syntax syntax-${key}`}>
      <MotifIcon name={item.motif} className="l" />
      <h2 className="k-h4 vx-mm-card-title">{textForLocale(title, locale)}</h2>
      <ReadableText text={textForLocale(definition, locale)} />
      <button
        type="button"
        className="k-button main"
        data-vx-control
        onClick={() => createConceptNode(map, concept.id)}
      >
        <Icon name="plus" />
        {p(LINE_LABELS.add)}
      </button>
      <SafeLink className="k-button quiet" href={source}>
        {p(LINE_LABELS.source)}
        <Icon name="open" />
      </SafeLink>
    </div>
  );
}

function TaggedCard({ concept, tagged }: ConceptProps & { tagged: readonly BoardTreeEntry[] }) {
  // The list comes ready from conceptCards, so this card does not search again. The id of the
  // board on show is read from the host at the moment of the click, since nodeItem needs it beside
  // the element's own board.
  const map = useMap();
  const { p, locale } = useLocale();
  return (
    <div className="k-card" data-vx-control>
      <h2 className="k-h4">{p(SEARCH_PANEL_TEXTS.priority)}</h2>
      <PriorityMap
        term={textForLocale(concept.title, locale)}
        items={tagged}
        onSelect={({ node, board }) => openItemLine(map, nodeItem(node, board, map.host().board.id))}
      />
    </div>
  );
}
