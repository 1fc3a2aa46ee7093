/*
 * Puts a public catalogue entry on a person's board within one draft. takeEntry finds or creates
 * the element, and its `reused` flag decides what follows: a new element is filled with the
 * entry's source, facts, details, picture and time, while an existing one goes through a much
 * narrower update. Both paths write to the same draft by the element's ref, and may end with
 * routeInto, which relies on the content type and facts written before it.
 */
import { localDateOf, timeOf, utcText } from '../../base/dates';
import { refuse } from '../../base/refuse';
import { cutText } from '../../base/text';
import type { FunctionalCategory } from '../../content/categories/functional-categories';
import {
  ATLAS_DERIVED_LOCATOR,
  ATLAS_VISIT_LOCATOR,
  PRODUCER_ITEM_LOCATOR,
} from '../../content/vocabulary/element-provenance';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import { type AtlasEntry, type AtlasKind, validateAtlasEntry } from '../catalogue/atlas-entry';
import { findCatalogueTool } from '../catalogue/catalogue-tools';
import { elementView } from '../edit/describe-element';
import { type Draft, withResult } from '../edit/edit-root';
import { changeMapline } from '../edit/mapline';
import type { NodePatch } from '../edit/node-patch';
import { updateRecord } from '../edit/update-record';
import { writeStandard } from '../edit/write-standard';
import { editElement } from '../element/edit-element';
import { pickRecognizedFacts } from '../files/recognition/picked-facts';
import { routeInto } from '../intake/route-element';
import { resolveCoverUrl } from '../pictures/covers';
import { fullAddress } from '../public-map/entry-link';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import type { ElementRef } from '../records/element-ref';
import { MOST_FACTS } from '../records/element-standard';
import { importIdOfEntry } from '../records/import-id';
import { takeEntry } from './import-entry';

const ELEMENT_KINDS: Readonly<Record<AtlasKind, ElementKind>> = {
  pdf: 'document',
  website: 'link',
  article: 'link',
  tool: 'tool',
  project: 'collection',
  app: 'tool',
  image: 'image',
  audio: 'audio',
  video: 'video',
  person: 'collection',
  product: 'link',
  event: 'event',
  game: 'link',
  concept: 'concept',
  data: 'data',
};

/** Creates a personal element for a public entry. An existing element of the entry is reused. */
export function takeAtlasEntry(
  draft: Draft,
  category: FunctionalCategory,
  given: AtlasEntry,
): { ref: ElementRef; reused: boolean } {
  // Comes before the validation, so a tool of the catalogue is refused with this code whatever its
  // other fields hold.
  if (findCatalogueTool(given.id)) refuse('atlas-order-standard-tool');
  // Validation also normalizes, so later steps must use `entry` and not `given`. Entries with
  // neither a content type nor facts are used as they come.
  const entry = given.contentType || given.facts ? validateAtlasEntry(given) : given;
  // The catalogue's kind is replaced for the element only. `entry` keeps its own, which
  // fillElement needs to recognize an event.
  const taken = takeEntry(draft, category, { ...entry, kind: ELEMENT_KINDS[entry.kind] });
  if (taken.reused) revisit(draft, taken.ref, entry);
  else fillElement(draft, taken.ref, entry);
  return taken;
}

/**
 * The form for callers that hold a finished root instead of a draft.
 */
export const importAtlasEntry = withResult(takeAtlasEntry);

/** An existing element only gets the entry's content type, if it has none. */
function revisit(draft: Draft, ref: ElementRef, entry: AtlasEntry): void {
  const { standard, node, contentType } = elementView(draft, ref);
  const { sourceLocator = '', sourceURI, importId, sourceRef, facts = [] } = standard;
  // An element derived from this entry is only marked as visited: "atlas-derived:x" becomes
  // "atlas-visit:x". The new locator no longer has the derived prefix, so this happens once.
  if (sourceLocator.startsWith(ATLAS_DERIVED_LOCATOR) && sourceURI === entry.url) {
    const visited = ATLAS_VISIT_LOCATOR + sourceLocator.slice(ATLAS_DERIVED_LOCATOR.length);
    writeStandard(draft, ref, { sourceLocator: visited });
    return;
  }
  // Both id and source must match. An element that was found by its address alone, such as a link
  // the person made, stays as it is.
  const isSame = importId === importIdOfEntry(entry.id) && sourceURI === entry.sourceURI;
  const isOwn = node.assetId || sourceRef || sourceLocator.startsWith(PRODUCER_ITEM_LOCATOR);
  // The time is looked for in the element's stored facts, not in those of the entry.
  if (!isSame || isOwn || !(entry.contentType || pickRecognizedFacts(facts, 'time'))) return;
  if (!contentType && entry.contentType) writeStandard(draft, ref, { contentType: entry.contentType });
  // Also runs when the content type was there already, so it must change nothing on a repeated
  // import.
  routeInto(draft, ref);
}

function fillElement(draft: Draft, ref: ElementRef, entry: AtlasEntry): void {
  const { sourceURI, source, contentType, facts = [], metadata, details } = entry;
  const { facts: stored = [] } = elementView(draft, ref).standard;
  // takeEntry has stored facts already, such as the language. They stay unless the entry states
  // the same property.
  const others = stored.filter(({ property }) => !facts.some((fact) => fact.property === property));
  // The entry's facts come first, so the cut at MOST_FACTS drops the earlier stored ones before
  // them.
  writeStandard(draft, ref, {
    sourceURI,
    originSource: cutText(source, 500),
    ...(contentType && { contentType }),
    facts: [...facts, ...others].slice(0, MOST_FACTS),
  });
  if (metadata) changeMapline(draft, ref, metadata);
  if (details) updateRecord(draft, ref, details);
  // The time is merged in for events only. The date of another kind of entry doesn't reach the
  // node here.
  editElement(draft, ref, { ...pictureOf(entry), ...(entry.kind === 'event' && timeOfEvent(entry)) });
  // Only dated facts count. An entry with just a `date` or `moment` and no content type isn't
  // routed.
  const isDated = facts.some(({ property }) => property === 'eventAt' || property === 'dueAt');
  if (contentType || isDated) routeInto(draft, ref);
}

function pictureOf({ id, image = '' }: AtlasEntry): NodePatch {
  // The id is passed along with the picture, which may be empty. An empty result gives an empty
  // patch, so no default presentation is written without a picture.
  const previewImage = fullAddress(resolveCoverUrl(id, image));
  return previewImage ? { elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, previewImage } } : {};
}

/** The time of an event: from the entry, or from its facts if they agree. */
function timeOfEvent({ date, moment, facts = [] }: AtlasEntry): NodePatch {
  const stated = pickRecognizedFacts(facts, 'time')?.date;
  // The entry's moment wins. A fact's time of day is used only if the entry has no date, since it
  // could contradict that date: with the date 2026-05-03 and a fact of 2026-05-01T23:30Z, no
  // moment is taken.
  const exact = moment ?? (!date && stated?.includes('T') ? utcText(timeOf(stated)) : undefined);
  // An exact moment is turned into the day of the local zone, so 2026-05-01T23:30Z starts on
  // 2026-05-02 in Berlin. A fact without a time is a day already.
  const start = date ?? (exact ? localDateOf(timeOf(exact)) : stated);
  // The empty moment says that only the day is known. Without a day the patch is empty and the
  // start remains as it was.
  return start ? { start, moment: exact ?? '' } : {};
}
