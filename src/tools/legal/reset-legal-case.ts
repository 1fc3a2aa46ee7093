/** What a case says of the relationship between its parties, and of how far that has come. */
interface LegalProgress {
  relationship: string | null;
  stage: string;
  offer: boolean;
  acceptance: boolean;
  views: object;
}

/** The case with another relationship, or none, at its beginning: nothing is declared, nothing owed. */
export function resetLegalCase<Case extends LegalProgress>(
  legalCase: Case,
  relationship: Case['relationship'] = null,
): Case {
  return { ...legalCase, relationship, stage: 'contract', offer: false, acceptance: false, views: {} };
}
