import { type Duty, legalDutyView, type PartySide, updateDutyView } from './duties';
import { isContractFormed, type LegalOrderState, type LegalParty, type LegalStage } from './legal-case';
import { type RelationshipId, relationshipsFor } from './relationships';
import { resetLegalCase } from './reset-legal-case';

export type Tray = 'relationship' | PartySide | 'left' | 'right';

/** The state of the map. Only the case is stored. */
export interface CaseMapState {
  legalCase: LegalOrderState;
  tray: Tray | null;
  duty: Duty | null;
  /** Shows the notice that duties need a contract. */
  needsContract: boolean;
}

export const openedMap = (legalCase: LegalOrderState): CaseMapState => ({
  legalCase,
  tray: null,
  duty: null,
  needsContract: false,
});

export const closeTray = (map: CaseMapState): CaseMapState => (map.tray ? { ...map, tray: null } : map);

export const toggleTray = (map: CaseMapState, tray: Tray): CaseMapState => ({
  ...map,
  tray: map.tray === tray ? null : tray,
});

export function goToStage(map: CaseMapState, stage: LegalStage): CaseMapState {
  const { legalCase } = map;
  if (legalCase.relationship !== 'purchase' || legalCase.stage === stage) return map;
  if (stage === 'duties' && !isContractFormed(legalCase)) return { ...map, needsContract: true };
  return { ...map, legalCase: { ...legalCase, stage }, needsContract: false, tray: null };
}

/** Changes a party and resets the case. The relationship stays if the new parties allow it. */
export function setParty({ legalCase }: CaseMapState, side: PartySide, party: LegalParty): CaseMapState {
  const before = legalCase.parties[side];
  if (before.type === party.type && before.key === party.key) return openedMap(legalCase);
  const parties = { ...legalCase.parties, [side]: party };
  const possible = relationshipsFor(parties.seller.type, parties.buyer.type);
  const relationship = possible.find(({ id }) => id === legalCase.relationship)?.id;
  return openedMap(resetLegalCase({ ...legalCase, parties }, relationship));
}

export function chooseRelationship({ legalCase }: CaseMapState, id: RelationshipId | null): CaseMapState {
  const next = openedMap(legalCase.relationship === id ? legalCase : resetLegalCase(legalCase, id));
  // The tray stays open to show the condition and the norm.
  return id === null || id === 'purchase' ? next : { ...next, tray: 'relationship' };
}

/** Whether another party or relationship has ended what was there, which one may not expect of the press. */
export const isBegunAnew = (before: LegalOrderState, after: LegalOrderState): boolean =>
  (before.offer && !after.offer) || (before.relationship !== null && after.relationship === null);

export const declare = (map: CaseMapState, declaration: 'offer' | 'acceptance'): CaseMapState => ({
  ...map,
  legalCase: { ...map.legalCase, [declaration]: true },
  needsContract: false,
});

export const selectDuty = (map: CaseMapState, duty: Duty): CaseMapState => ({ ...map, duty, tray: null });

export const openDutyCorrection = (map: CaseMapState, duty: Duty): CaseMapState => ({ ...map, duty, tray: 'right' });

export function toggleDutyMark(map: CaseMapState, duty: Duty): CaseMapState {
  const isMissing = legalDutyView(map.legalCase.views, duty, 'balance').status === 'missing';
  return withStatus({ ...map, duty }, duty, isMissing ? 'open' : 'missing');
}

/** Toggles the performance. Undoing it restores the status before. */
export function toggleDutyFulfilled(map: CaseMapState, duty: Duty): CaseMapState {
  const view = map.legalCase.views[duty];
  if (view?.status !== 'fulfilled') return withStatus(map, duty, 'fulfilled');
  return withStatus(map, duty, view.priorBurden ? 'missing' : 'open');
}

function withStatus(map: CaseMapState, duty: Duty, status: 'open' | 'missing' | 'fulfilled'): CaseMapState {
  const { legalCase } = map;
  return { ...map, legalCase: { ...legalCase, views: updateDutyView(legalCase.views, duty, { status }) } };
}
