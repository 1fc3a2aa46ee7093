/*
 * Turns a line state into page content. drawStation reads the current frame, fills the fixed
 * regions of the page and replaces their children, so nothing drawn earlier survives and no
 * listener is attached here. Buttons instead carry an action and a value as data attributes, which
 * the click handler of the line passes on to act(). drawKnowledge fills the reference dialog,
 * which does not depend on the state.
 */
import { type Book, knowledge, lawUrl } from './law-knowledge';
import { type DutyId, duties, type LineFrame, type PanelContent, type Party, partyNames } from './sale-cases';
import {
  currentFrame,
  currentFrames,
  isEvidenceAttached,
  type LineState,
  roleFor,
  routeChoice,
  shownCorrection,
} from './state';

/**
 * The type is the caller's claim and is not checked. An id missing from the page gives null
 * despite the signature.
 */
export const region = <Type extends HTMLElement = HTMLElement>(id: string): Type => document.getElementById(id) as Type;

type Attributes = Readonly<Record<string, string | number | boolean | undefined>>;

/** Omits attributes that are false or undefined, except `aria-` ones. */
function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  attributes: Attributes = {},
  ...content: (Node | string)[]
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag);
  for (const [name, value] of Object.entries(attributes)) {
    // For ARIA, "false" is a statement of its own: a closed button needs aria-expanded="false",
    // whereas hidden="false" would still hide an element.
    if (value === undefined || (value === false && !name.startsWith('aria-'))) continue;
    // A true boolean attribute becomes an empty string, as in hidden="", but a true ARIA attribute
    // is written out as "true".
    made.setAttribute(name, value === true && !name.startsWith('aria-') ? '' : String(value));
  }
  made.append(...content);
  return made;
}

/**
 * Attributes come last and can override the defaults. An undefined value leaves out data-value
 * altogether.
 */
const control = (action: string, value: string | undefined, attributes: Attributes, ...content: (Node | string)[]) =>
  element('button', { type: 'button', 'data-action': action, 'data-value': value, ...attributes }, ...content);

/**
 * The subsection appears only in the label: BGB, 433 and 2 give "§ 433 Abs. 2 BGB", with a link to
 * section 433.
 */
export const lawLink = (book: Book, section: string, subsection?: string): HTMLAnchorElement =>
  element(
    'a',
    { href: lawUrl(book, section), target: '_blank', rel: 'noopener noreferrer' },
    `§ ${section}${subsection ? ` Abs. ${subsection}` : ''} ${book}`,
  );

/**
 * Short names for the narrow timeline. The record type demands an entry for each kind of station,
 * so a new kind does not compile without one.
 */
const NAVIGATION_LABELS: Readonly<Record<LineFrame['id'], string>> = {
  offer: 'Angebot',
  contract: 'Vertrag',
  due: 'Leistung',
  effect: 'Wirkung',
  resolution: 'Erfüllung',
  end: 'Abschluss',
  application: 'Antrag',
  notice: 'Bescheid',
  title: 'Titel',
  enforcement: 'Vollstreckung',
  objection: 'Widerspruch',
  dispute: 'Streitverfahren',
};

/** Draws the current station. */
export function drawStation(state: LineState): void {
  const frame = currentFrame(state);
  region('date').textContent = frame.date;
  region('heading').textContent = frame.title;
  region('fact').textContent = frame.fact;
  region('relation-label').textContent = frame.relation;
  region('relationship').dataset.relation = frame.id === 'offer' ? 'forming' : 'formed';
  region('seller').replaceChildren(renderParty(state, frame, 'seller'));
  region('buyer').replaceChildren(renderParty(state, frame, 'buyer'));
  region('duties').replaceChildren(...renderDuties(state, frame));
  region('consequences').replaceChildren(...renderConsequences(state, frame));
  region('tools').replaceChildren(...renderEvidence(state, frame));
  renderTimeline(state);

  const isAtStart = state.index === 0;
  // The label follows the order in which the back link acts: an open panel first, then the start,
  // then a step back.
  const back = isAtStart ? 'Zurück zu Korvo Ruv' : 'Zurück zur vorigen Station';
  region('back').ariaLabel = state.panel ? 'Zurück zur Verhältnislinie' : back;
}

function renderParty(state: LineState, frame: LineFrame, party: Party): Node {
  const name = partyNames[party];
  const role = roleFor(state, party, frame);
  if (!role) return element('span', {}, name);
  // The creditor's button opens the legal position, the debtor's the correction, because it is the
  // debtor who has to perform.
  const panel = role === 'Gläubiger' ? 'rule' : 'change';
  const opens = { 'aria-expanded': state.panel === panel, 'aria-controls': `${panel}-detail` };
  return control('party', party, { 'data-role': role, ...opens }, name, element('small', {}, role));
}

function renderDuties(state: LineState, frame: LineFrame): Node[] {
  // Keeps the order that getFrames established. The offer has no duties and yields no rows.
  const ids = Object.keys(frame.duties ?? {}) as DutyId[];
  return ids.map((id) => {
    const { label, to } = duties[id];
    const status = frame.duties![id]!;
    // In court the payment stays the disturbed duty, so its row can still look marked, but it can
    // be marked only at the effect station.
    const isEffect = frame.effect === id;
    const isMarkRow = isEffect && frame.id === 'effect';
    const isMarked = isEffect && state.marked;
    // False entries drop out below. An unmarked missing payment reads "Ausgeblieben · Belastung
    // markieren".
    const notes = [
      status,
      isMarkRow && !isMarked && 'Belastung markieren',
      frame.evidenceDuty === id && isEvidenceAttached(state, frame) && 'Beleg angeheftet',
    ];
    // The disturbed duty's button is a toggle and reports being pressed; the others open the
    // correction panel and report whether it is open for them.
    const says = isMarkRow
      ? { 'aria-pressed': state.marked, title: state.marked ? 'Markierung lösen' : frame.effectText }
      : { 'aria-expanded': state.panel === 'change' && state.duty === id, 'aria-controls': 'change-detail' };
    return element(
      'div',
      { class: `duty to-${to}${isMarkRow ? ' effect' : ''}${isMarked ? ' marked' : ''}`, 'data-status': status },
      control(
        isMarkRow ? 'mark' : 'duty',
        id,
        { 'data-duty': id, ...says },
        label,
        element('small', {}, notes.filter(Boolean).join(' · ')),
      ),
    );
  });
}

const panelContent = ([title, description, ...references]: PanelContent): Node[] => [
  element('h3', { class: 'k-h4' }, title),
  element('p', { class: 'k-read' }, description),
  element('p', { class: 'sources' }, ...references.map((reference) => lawLink(...reference))),
];

function renderConsequences(state: LineState, frame: LineFrame): Node[] {
  const correction = shownCorrection(state, frame);
  const choice = routeChoice(state, frame);
  const opener = (panel: 'rule' | 'change', label: string, hidden: boolean) =>
    control(
      'panel',
      panel,
      { class: 'k-button quiet', hidden, 'aria-expanded': state.panel === panel, 'aria-controls': `${panel}-detail` },
      label,
    );
  // A closed panel is still created, only hidden, because the buttons refer to its id.
  const detail = (panel: 'rule' | 'change', isOpen: boolean, ...content: Node[]) =>
    element('div', { id: `${panel}-detail`, class: 'detail', hidden: !isOpen }, ...content);
  // The change panel needs a correction as well as the open state; otherwise it stays hidden. The
  // offer to switch route sits inside it, with the route as value and its wording as label.
  return [
    opener('rule', 'Rechtslage', false),
    opener('change', frame.id === 'offer' ? 'Annahme' : 'Korrektur', !correction),
    detail('rule', state.panel === 'rule', ...panelContent(frame.rule)),
    detail(
      'change',
      state.panel === 'change' && correction !== undefined,
      ...(correction ? panelContent(correction) : []),
      ...(choice ? [control('route', choice[0], { class: 'k-button quiet' }, choice[1])] : []),
    ),
  ];
}

function renderEvidence(state: LineState, frame: LineFrame): Node[] {
  if (!frame.evidence) return [];
  const isAttached = isEvidenceAttached(state, frame);
  // The wording names what the next press will do, so it flips together with the pressed state.
  const label = `${frame.evidence} ${isAttached ? 'entfernen' : 'anheften'}`;
  return [control('evidence', undefined, { class: 'k-button', 'aria-pressed': isAttached }, label)];
}

function renderTimeline(state: LineState): void {
  const frames = currentFrames(state);
  // The last index depends on the route: the payment case ends at 5 when it is resolved and at 7
  // in court.
  region<HTMLButtonElement>('next').disabled = state.index === frames.length - 1;
  region('timeline').replaceChildren(
    ...frames.map(({ id, title }, index) => {
      const isCurrent = index === state.index;
      // Assistive technology and the tooltip get the full title in place of the short name.
      // Stations other than the current one get no aria-current.
      const names = { 'aria-label': title, title, 'aria-current': isCurrent ? 'step' : undefined };
      return element('li', {}, control('position', String(index), names, NAVIGATION_LABELS[id]));
    }),
  );
}

export function drawKnowledge(): void {
  region('knowledge-content').replaceChildren(
    ...knowledge.map(([title, book, entries]) => {
      // Each entry yields a term and its description as siblings, as a definition list needs,
      // hence the flat mapping.
      const list = entries.flatMap(([name, sections, description]) => {
        const links = sections.map((section) => lawLink(book, section));
        const text = element('p', { class: 'k-read' }, description);
        return [element('dt', {}, name), element('dd', {}, text, element('p', { class: 'sources' }, ...links))];
      });
      return element('details', {}, element('summary', {}, title), element('dl', {}, ...list));
    }),
  );
}
