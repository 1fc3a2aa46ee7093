import { asRecord } from '../../base/json';
import { type ElementKey, parseElementKey } from '../../model/records/element-ref';
import { canonicalElementKey } from './canonical-key';
import { type DutyViews, type PartySide, sanitizeLegalViews } from './duties';
import { PARTY_TYPES, type PartyType, type RelationshipId, relationshipsFor } from './relationships';

export interface LegalParty {
  type: PartyType;
  /** Of the participant that stands for the party. */
  key?: ElementKey;
}

/** An element that can stand for a party. */
export interface LegalParticipant {
  /** Names it wherever it is filed. */
  key: ElementKey;
  title: string;
  type: 'person' | 'organisation';
  /** Still named where it's a party, but no longer offered. */
  isArchived?: boolean;
}

/** A legal case, as it is stored. */
export interface LegalOrderState {
  parties: Readonly<Record<PartySide, LegalParty>>;
  /** Always one that the party types allow. */
  relationship: RelationshipId | null;
  stage: 'contract' | 'duties';
  offer: boolean;
  /** Only true after an offer. */
  acceptance: boolean;
  /** Empty until the contract is formed. */
  views: DutyViews;
}

export type LegalStage = LegalOrderState['stage'];

export const DEFAULT_LEGAL_ORDER: LegalOrderState = {
  parties: { seller: { type: 'person' }, buyer: { type: 'person' } },
  relationship: null,
  stage: 'contract',
  offer: false,
  acceptance: false,
  views: {},
};

export const isContractFormed = ({ relationship, offer, acceptance }: LegalOrderState): boolean =>
  relationship === 'purchase' && offer && acceptance;

/** The case with the keys of its parties as they are now: former versions named them by the board on which they lay. */
export function renameParties(legalCase: LegalOrderState, participants: readonly LegalParticipant[]): LegalOrderState {
  const find = (party: LegalParty): LegalParty => {
    if (party.key === undefined || participants.some(({ key }) => key === party.key)) return party;
    const { nodeId } = parseElementKey(party.key);
    const known = participants.find(({ key }) => parseElementKey(key).nodeId === nodeId);
    return known ? { ...party, key: known.key } : party;
  };
  const { seller, buyer } = legalCase.parties;
  return { ...legalCase, parties: { seller: find(seller), buyer: find(buyer) } };
}

function parseLegalParty(value: unknown): LegalParty {
  const stored = asRecord(value);
  const key = canonicalElementKey(stored.key);
  return { type: PARTY_TYPES.find((type) => type === stored.type) ?? 'person', ...(key && { key }) };
}

/** Parses a stored case. Invalid parts get their defaults. */
export function parseLegalOrderState(text: string | undefined): LegalOrderState {
  let value: unknown;
  try {
    value = JSON.parse(text || 'null');
  } catch {
    return DEFAULT_LEGAL_ORDER;
  }
  const stored = asRecord(value);
  const sides = asRecord(stored.parties);
  const parties = { seller: parseLegalParty(sides.seller), buyer: parseLegalParty(sides.buyer) };
  const possible = relationshipsFor(parties.seller.type, parties.buyer.type);
  const relationship = possible.find(({ id }) => id === stored.relationship)?.id ?? null;
  const offer = relationship === 'purchase' && stored.offer === true;
  const acceptance = offer && stored.acceptance === true;
  return {
    parties,
    relationship,
    stage: acceptance && (stored.stage === undefined || stored.stage === 'duties') ? 'duties' : 'contract',
    offer,
    acceptance,
    views: acceptance ? sanitizeLegalViews(stored.views) : {},
  };
}
