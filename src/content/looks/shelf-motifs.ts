/** Pictures of the icon picker for folders without one of their own, by words in their titles. The first rule holds. */
export const SHELF_MOTIFS: readonly { motif: string; words: RegExp }[] = [
  { motif: 'ruv-architektur', words: /architektur|wohnen|bauen|architecture/i },
  { motif: 'ruv-buch', words: /literatur|bücher|lektüre|bibliothek|book|lecture/i },
  { motif: 'ruv-handwerk', words: /handwerk|werkstatt|reparatur|craft|atelier/i },
  { motif: 'ruv-kreativ', words: /kreativ|design|creative/i },
  { motif: 'ruv-energie', words: /energie|strom|energy/i },
  { motif: 'ruv-idee', words: /ideen|gedanken|idea/i },
  { motif: 'ruv-kunst', words: /kunst|kunstwerk|artwork|peinture/i },
  { motif: 'ruv-mikroskop', words: /wissenschaft|forschung|science|research/i },
  { motif: 'ruv-mobilitaet', words: /mobilität|reisen|travel|voyage/i },
  { motif: 'ruv-natur', words: /natur|garten|pflanzen|nature|garden/i },
];

/** For folders whose colour nobody has chosen. */
export const FOLDER_COLOURS = ['#d9dfe3', '#c8d8b6', '#ecc795', '#dcbf9a', '#b9c4bd', '#cfc0d8', '#d9c3a2'] as const;
