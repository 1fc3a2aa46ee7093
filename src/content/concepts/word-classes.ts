import { WORD_ROLES } from './word-roles';

/** A part of speech, and the role that its words usually have. The names are those of the dictionary. */
export interface WordClass {
  id: string;
  label: string;
  structural_role: string;
  glyph: string;
  function_label: string;
  /** How words of this class are interpreted, and the limits of that. */
  description: string;
  status: 'sprachliches-strukturmodell';
  is_semantic_definition: false;
  context_template: typeof CONTEXT_TEMPLATE;
}

const CONTEXT_TEMPLATE = {
  level: null,
  relations: [],
  effect: null,
  time: null,
  feedback: null,
  order: null,
  development: null,
  drift: null,
  certainty: 'offen',
} as const;

const wordClass = (
  id: keyof typeof WORD_ROLES,
  label: string,
  glyph: string,
  function_label: string,
  description: string,
): WordClass => ({
  id,
  label,
  structural_role: WORD_ROLES[id],
  glyph,
  function_label,
  description,
  status: 'sprachliches-strukturmodell',
  is_semantic_definition: false,
  context_template: CONTEXT_TEMPLATE,
});

export const WORD_CLASSES: readonly WordClass[] = [
  wordClass(
    'noun',
    'Nomen',
    'circle',
    'Einheit',
    'Ein Nomen wird als Einheit gelesen, die für sich stehen kann; ob es das Benannte wirklich gibt, sagt es nicht.',
  ),
  wordClass(
    'name',
    'Eigenname',
    'marked-circle',
    'Identität',
    'Ein Eigenname wird als Verweis auf genau eine Person, einen Ort oder ein Ding gelesen; wer gemeint ist, klärt erst der Zusammenhang.',
  ),
  wordClass(
    'verb',
    'Verb',
    'transition',
    'Vorgang oder Zustand',
    'Ein Verb wird als Vorgang oder Zustand gelesen; eine Ursache oder Wirkung ist damit noch nicht belegt.',
  ),
  wordClass(
    'adj',
    'Adjektiv',
    'attribute',
    'Eigenschaft',
    'Ein Adjektiv wird als Eigenschaft von etwas gelesen; ob sie zutrifft und woran man sie misst, bleibt offen.',
  ),
  wordClass(
    'adv',
    'Adverb',
    'modifier',
    'Umstand',
    'Ein Adverb wird als Umstand einer Aussage gelesen; einen genauen Ort, Zeitpunkt oder Grad legt es allein nicht fest.',
  ),
  wordClass(
    'pron',
    'Pronomen',
    'reference',
    'Verweis',
    'Ein Pronomen wird als Verweis auf etwas schon Genanntes gelesen; worauf es zeigt, steht nicht im Wort selbst.',
  ),
  wordClass(
    'det',
    'Artikel oder Determinativ',
    'scope',
    'Bestimmung',
    'Ein Determinativ wird als Eingrenzung des folgenden Nomens gelesen; wie viele Dinge gemeint sind, folgt daraus nicht immer.',
  ),
  wordClass(
    'article',
    'Artikel',
    'scope',
    'Bestimmung',
    'Ein Artikel zeigt an, ob etwas als bekannt oder neu eingeführt wird; dass alle dasselbe meinen, sichert er nicht.',
  ),
  wordClass(
    'prep',
    'Präposition',
    'bridge',
    'Bezug',
    'Eine Präposition wird als Bezug zwischen zwei Teilen gelesen; welcher Art er ist, hängt von beiden Seiten ab.',
  ),
  wordClass(
    'postp',
    'Postposition',
    'bridge',
    'Bezug',
    'Eine Postposition knüpft einen Bezug zu dem, was vor ihr steht; wie eng er ist, verrät ihre Stellung nicht.',
  ),
  wordClass(
    'conj',
    'Konjunktion',
    'junction',
    'Verknüpfung',
    'Eine Konjunktion wird als Verknüpfung von Aussagen gelesen; ob die eine aus der anderen folgt, ist eigens zu prüfen.',
  ),
  wordClass(
    'num',
    'Zahlwort',
    'measure',
    'Menge oder Rang',
    'Ein Zahlwort wird als Menge oder Rang gelesen; was gezählt wurde und wie genau, muss dazugesagt werden.',
  ),
  wordClass(
    'particle',
    'Partikel',
    'operator',
    'Aussagemodifikation',
    'Eine Partikel verändert, wie eine Aussage gemeint ist; ihren Inhalt belegt oder widerlegt sie nicht.',
  ),
  wordClass(
    'intj',
    'Interjektion',
    'signal',
    'Signal',
    'Eine Interjektion wird als Signal an andere gelesen; welches Gefühl dahintersteht, bleibt eine Vermutung.',
  ),
  wordClass(
    'phrase',
    'Wortverbindung',
    'frame',
    'Zusammenhang',
    'Eine Wortverbindung wird als ein Ganzes gelesen; aus ihren einzelnen Wörtern lässt sich der Sinn oft nicht ableiten.',
  ),
  wordClass(
    'abbrev',
    'Abkürzung',
    'reference',
    'Kurzverweis',
    'Eine Abkürzung steht für einen längeren Ausdruck; für welchen, kann von Fach zu Fach verschieden sein.',
  ),
  wordClass(
    'prefix',
    'Präfix',
    'fragment',
    'Wortbildung',
    'Ein Präfix bildet am Wortanfang neue Wörter; seine Richtung oder Verneinung gilt nicht in jedem von ihnen.',
  ),
  wordClass(
    'suffix',
    'Suffix',
    'fragment',
    'Wortbildung',
    'Ein Suffix bildet am Wortende neue Wörter und oft deren Wortart; über die Sache selbst sagt es wenig.',
  ),
  wordClass(
    'affix',
    'Affix',
    'fragment',
    'Wortbildung',
    'Ein Affix wird als Baustein eines Wortes gelesen; allein steht es für nichts.',
  ),
  wordClass(
    'circumfix',
    'Zirkumfix',
    'paired-fragment',
    'Wortbildung',
    'Ein Zirkumfix umschließt den Wortstamm mit zwei Teilen; erst beide zusammen tragen eine Aufgabe, keiner davon eine eigene Bedeutung.',
  ),
  wordClass(
    'infix',
    'Infix',
    'fragment',
    'Wortbildung',
    'Ein Infix steht mitten im Wortstamm; dass zwei Wörter es teilen, macht sie noch nicht verwandt.',
  ),
  wordClass(
    'interfix',
    'Fugenelement',
    'fragment',
    'Wortbildung',
    'Ein Fugenelement verbindet die Teile einer Zusammensetzung; wie sie sich zueinander verhalten, zeigt es nicht an.',
  ),
  wordClass(
    'character',
    'Zeichen',
    'symbol',
    'Zeichen',
    'Ein Zeichen wird als vereinbarte Form gelesen; seine Bedeutung stammt aus der Vereinbarung und nicht aus der Gestalt.',
  ),
  wordClass(
    'proverb',
    'Sprichwort',
    'frame',
    'Aussage',
    'Ein Sprichwort wird als fertige Aussage gelesen; dass es geläufig ist, macht es nicht wahr.',
  ),
  wordClass(
    'unknown',
    'Unbestimmt',
    'open',
    'Offen',
    'Bei diesem Wort ist die Wortart noch nicht bestimmt; bis dahin lässt sich aus ihr nichts ableiten.',
  ),
];
