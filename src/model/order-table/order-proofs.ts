/*
 * Builds the evidence list of one element from three inputs: the event itself, the facts stored
 * for it, and the confirmed citations among its relations. `proofsOf` sets that order; two helpers
 * shape the event and its facts, while citations are shaped in place. Nothing is cached or written
 * here, and the rows passed in only supply titles and refs for cited elements.
 */
import { joinParts } from '../../base/text';
import { httpUrlOrEmpty } from '../../base/web-address';
import { SOURCE_ORDER_SOURCE } from '../../content/vocabulary/element-provenance';
import type { BoardDocument } from '../board/types';
import type { ElementTreeItem } from '../collection/element-tree-item';
import { elementsOf } from '../edit/element-index';
import { type ElementKey, type ElementRef, elementKey, parseElementKey } from '../records/element-ref';
import type { ElementRelation } from '../records/element-relation';
import { functionalRecordOf } from '../records/functional-workspace';
import type { SourceEventDirection, SourceFact, SourceReviewState } from '../records/source-order';
import { openSourceOriginal } from '../sources/open-source-original';
import { listSourceOrders, type SourceOrderEntry, sourceFactsOf, sourceOrderAt } from '../sources/source-orders';

/** One entry in the evidence of an element. */
export interface OrderProof {
  title: string;
  review: SourceReviewState;
  date?: string;
  locator?: string;
  /** The element that contains the proof. */
  ref?: ElementRef;
  href?: string;
  /**
   * Set just for facts of the element; `ref` then points to the original behind the fact, not to
   * the fact.
   */
  factRef?: ElementRef;
  effect?: string;
  context?: string;
  direction?: SourceEventDirection;
}

type Rows = ReadonlyMap<ElementKey, { item: ElementTreeItem }>;

/** The evidence of an element: facts of an event, and other elements that it cites. */
export function proofsOf(root: BoardDocument, rows: Rows, key: ElementKey): readonly OrderProof[] {
  const ref = parseElementKey(key);
  const elements = elementsOf(root);
  const event = sourceOrderAt(elements, ref);
  const facts = sourceFactsOf(listSourceOrders(root), ref);
  const citations = functionalRecordOf(root, ref).element?.relations?.filter(isCitation) ?? [];
  // The event's summary comes first, and only when there are facts for it to introduce.
  return [
    ...(event && facts.length > 0 ? summaryOf(event) : []),
    ...facts.map((fact) => factProof(root, fact)),
    ...citations.flatMap(({ target, source, balance }): OrderProof | [] => {
      const item = target && rows.get(elementKey(target))?.item;
      const href = httpUrlOrEmpty(source) || undefined;
      // Dropping citations with neither a row nor a usable address is also what makes `href!`
      // below hold.
      if (!item && !href) return [];
      const cited = target && sourceOrderAt(elements, target)?.data;
      const fact = cited?.kind === 'fact' ? cited : undefined;
      return {
        title: item?.title ?? new URL(href!).hostname,
        review: fact?.review ?? 'unchecked',
        date: fact?.sourceDate,
        ref: item?.ref,
        href,
        ...(balance && {
          locator: balance.locator,
          effect: balance.effect,
          context: joinParts(...balance.participants, balance.period),
          direction: balance.direction === 'both' ? 'mixed' : balance.direction,
        }),
      };
    }),
  ];
}

/**
 * Unconfirmed relations never become evidence, and neither do those whose source is
 * `SOURCE_ORDER_SOURCE`.
 */
const isCitation = ({ type, confirmed, source }: ElementRelation): boolean =>
  confirmed && (type === 'evidence' || type === 'source') && source !== SOURCE_ORDER_SOURCE;

/**
 * Returns a list so that the caller can spread it; an event with an open direction adds nothing.
 */
function summaryOf({ node, data }: SourceOrderEntry): OrderProof[] {
  if (data.kind !== 'event' || data.direction === 'open') return [];
  const { effect, participant, context, level, direction } = data;
  return [
    { title: node.text, review: 'unchecked', effect, context: joinParts(participant, context, level), direction },
  ];
}

/**
 * The address is given only for an original that isn't local; `ref` is given for either kind.
 */
function factProof(root: BoardDocument, fact: SourceOrderEntry<SourceFact>): OrderProof {
  const { review = 'unchecked', sourceDate, issuer, locator } = fact.data;
  const original = openSourceOriginal(root, fact);
  return {
    title: fact.node.text,
    factRef: fact.ref,
    review,
    date: sourceDate,
    locator: joinParts(issuer, locator),
    ref: original?.ref,
    href: original && !original.local ? httpUrlOrEmpty(original.url) || undefined : undefined,
  };
}
