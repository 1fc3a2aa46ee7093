import type { LegalOrderState } from './legal-case';

/** Restarts the case with a relationship, without declarations and duties. */
export const resetLegalCase = (
  legalCase: LegalOrderState,
  relationship: LegalOrderState['relationship'] = null,
): LegalOrderState => ({ ...legalCase, relationship, stage: 'contract', offer: false, acceptance: false, views: {} });
