import type { LegalOrderState } from './legal-case';

/** The case with another relationship, or none, at its beginning: nothing is declared, nothing owed. */
export const resetLegalCase = (
  legalCase: LegalOrderState,
  relationship: LegalOrderState['relationship'] = null,
): LegalOrderState => ({ ...legalCase, relationship, stage: 'contract', offer: false, acceptance: false, views: {} });
