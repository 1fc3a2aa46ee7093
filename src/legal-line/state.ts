/*
 * Holds the state of a learner's walk through German sales-law cases and computes each next state
 * without mutating the old one. A control's action name and string value enter through act, which
 * picks a handler; the handler returns a Change with the next state and, in some cases, a text to
 * announce. Scenario and route together select the list of frames, and the index points into that
 * list, so the three must fit together. The remaining functions derive roles, corrections and
 * route offers from the state and a frame.
 */
import {
  type DutyId,
  duties,
  getFrames,
  type LineFrame,
  type PanelContent,
  type Party,
  partyNames,
  type Route,
  type Scenario,
} from './sale-cases';

export interface LineState {
  scenario: Scenario;
  route: Route;
  /** The current station. */
  index: number;
  /** The learner has marked the disturbance. */
  marked: boolean;
  /**
   * Which detail panel is open; null means none. A duty only picks the content for 'change', so
   * togglePanel and closing reset it.
   */
  panel: 'rule' | 'change' | null;
  /** The duty whose correction is shown instead of the station's own. */
  duty: DutyId | null;
  /** The attached documents, by scenario and name. */
  evidence: ReadonlySet<string>;
}

export const START: LineState = {
  scenario: 'payment',
  route: 'resolution',
  index: 0,
  marked: false,
  panel: null,
  duty: null,
  evidence: new Set(),
};

export const currentFrames = ({ scenario, route }: LineState): LineFrame[] => getFrames(scenario, route);

/**
 * Requires an index that lies within the frames of the current scenario and route; the assertion
 * does no check at run time. moveTo keeps to this by refusing an index without a frame.
 */
export const currentFrame = (state: LineState): LineFrame => currentFrames(state)[state.index]!;

/** The role of a party in the marked disturbance. */
export function roleFor({ marked }: LineState, party: Party, { effect }: LineFrame): 'Gläubiger' | 'Schuldner' | '' {
  if (!marked || !effect) return '';
  // The duty runs from debtor to creditor, so the party it is owed to is the Gläubiger.
  return duties[effect].to === party ? 'Gläubiger' : 'Schuldner';
}

export const isEvidenceAttached = ({ scenario, evidence }: LineState, frame: LineFrame): boolean =>
  evidence.has(evidenceName(scenario, frame));

/**
 * The scenario prefix keeps equally named documents of two cases apart, which lets changeScenario
 * carry the whole set over.
 */
const evidenceName = (scenario: Scenario, { evidence }: LineFrame): string => `${scenario}:${evidence}`;

export const isFulfilled = (status: string | undefined): boolean => status === 'Erfüllt' || status === 'Nachgebessert';

/**
 * The order of the checks matters: on the effect station the frame's own correction wins for its
 * disturbed duty, even if that duty is already fulfilled. Next comes the text for fulfilled
 * duties, and only then the general text for the kind of duty.
 */
export function correctionForDuty(id: DutyId, frame: LineFrame): PanelContent | undefined {
  const { law } = duties[id];
  if (frame.id === 'effect' && frame.effect === id) return frame.change;
  if (isFulfilled(frame.duties?.[id])) {
    return [
      'Leistung erfüllt',
      'Mit der Erfüllung ist genau diese Pflicht erloschen. Ein Beleg kann zeigen, wann und wie geleistet wurde.',
      ['BGB', '362'],
      law,
    ];
  }
  switch (id) {
    case 'payment':
      return [
        'Tilgung durch Zahlung',
        'Eine Zahlung tilgt die Kaufpreisforderung, soweit sie nach Kosten und Zinsen noch reicht.',
        ['BGB', '362'],
        ['BGB', '367'],
      ];
    case 'delivery':
      return [
        'Übergabe und Übereignung',
        'Das Fahrrad gehört dem Käufer erst, wenn sich beide darüber einig sind und es ihm übergeben wird.',
        law,
        ['BGB', '929'],
      ];
    case 'repair':
      return [
        'Mangel beseitigen',
        'Der Verkäufer muss so nacherfüllen, wie es der Käufer gewählt hat, soweit das Gesetz ihm keine Ausnahme erlaubt.',
        law,
      ];
  }
}

/** The correction shown at the station. */
export function shownCorrection({ duty }: LineState, frame: LineFrame): PanelContent | undefined {
  return duty ? correctionForDuty(duty, frame) : frame.change;
}

/** The route offered at the station, with its label. */
export function routeChoice({ scenario, route }: LineState, { id }: LineFrame): [Route, string] | undefined {
  if (scenario === 'payment' && id === 'effect') {
    return route === 'resolution'
      ? ['enforcement', 'Gerichtlichen Weg verfolgen']
      : ['resolution', 'Spätere Zahlung verfolgen'];
  }
  // Outside the payment case's effect station, only a notice station offers a choice. From
  // 'dispute' it leads to 'enforcement', from either other route to 'dispute'.
  if (id !== 'notice') return undefined;
  return route === 'dispute'
    ? ['enforcement', 'Verlauf ohne Widerspruch wählen']
    : ['dispute', 'Widerspruch verfolgen'];
}

/** A new state with its announcement for screen readers. */
export interface Change {
  state: LineState;
  announcement?: string;
}

/**
 * Both fields are reset together, so that no chosen duty outlives its panel.
 */
const closed = { panel: null, duty: null } as const;

export function moveTo(state: LineState, index: number): Change {
  const frames = currentFrames(state);
  const frame = frames[index];
  // A negative, too large or NaN index finds no frame. The same state object comes back then, with
  // no announcement.
  if (!frame || index === state.index) return { state };
  return {
    state: { ...state, ...closed, index },
    announcement: `${frame.title} · ${index + 1} von ${frames.length}`,
  };
}

export const closePanel = (state: LineState): Change => ({
  state: { ...state, ...closed },
  announcement: 'Detailansicht geschlossen.',
});

/**
 * Starts the new case at index 0 on the 'resolution' route, unmarked and with panels closed; only
 * the attached documents survive.
 */
export const changeScenario = ({ evidence }: LineState, scenario: Scenario): Change => ({
  state: { ...START, scenario, evidence },
  announcement: 'Modellfall gewechselt. Horizontal wischen oder Weiter wählen.',
});

export const openCorrection = (state: LineState, duty: DutyId): Change => ({
  state: { ...state, panel: 'change', duty },
  announcement: 'Korrektur zur ausgewählten Leistung geöffnet.',
});

const ROUTE_CHOSEN: Readonly<Record<Route, string>> = {
  dispute: 'Streitiger Verlauf gewählt. Wische weiter.',
  resolution: 'Spätere Zahlung gewählt. Wische weiter.',
  enforcement: 'Gerichtliches Mahnverfahren gewählt. Wische weiter.',
};

/** The actions of the controls, by their `data-action`. */
const ACTIONS: Readonly<Record<string, (state: LineState, value: string) => Change>> = {
  position: (state, value) => moveTo(state, Number(value)),

  mark(state, value) {
    const { id, effect } = currentFrame(state);
    // The value must name the disturbed duty of this station; any other choice leaves the state as
    // it is.
    if (id !== 'effect' || !effect || effect !== value) return { state };
    const { from, to } = duties[effect];
    const roles = `${partyNames[to]} ist Gläubiger und ${partyNames[from]} ist Schuldner für diese Leistung.`;
    return {
      state: { ...state, marked: !state.marked },
      announcement: state.marked ? 'Markierung gelöst.' : roles,
    };
  },

  party: (state, value) =>
    togglePanel(state, roleFor(state, value as Party, currentFrame(state)) === 'Gläubiger' ? 'rule' : 'change'),

  panel: (state, value) => togglePanel(state, value as 'rule' | 'change'),

  duty(state, value) {
    const duty = value as DutyId;
    const isOpen = state.panel === 'change' && state.duty === duty;
    return { state: { ...state, ...(isOpen ? closed : { panel: 'change', duty }) } };
  },

  route(state, value) {
    // The index stays, so the new route needs a frame at the same position.
    const route = value as Route;
    return { state: { ...state, route }, announcement: ROUTE_CHOSEN[route] };
  },

  evidence(state) {
    const frame = currentFrame(state);
    // Copied first, because earlier states, START among them, may share the set.
    const evidence = new Set(state.evidence);
    const name = evidenceName(state.scenario, frame);
    // delete reports whether the name was present, so one call both removes it and decides whether
    // to add it.
    const wasAttached = evidence.delete(name);
    if (!wasAttached) evidence.add(name);
    return {
      state: { ...state, evidence },
      announcement: `${frame.evidence} ${wasAttached ? 'entfernt' : 'angeheftet'}.`,
    };
  },
};

/**
 * Compares only the panel: with 'change' open for a duty, asking for 'change' again closes it
 * rather than showing the station's own correction.
 */
const togglePanel = (state: LineState, panel: 'rule' | 'change'): Change => ({
  state: { ...state, duty: null, panel: state.panel === panel ? null : panel },
});

/**
 * The action must be a key of ACTIONS; an unknown name throws here.
 */
export const act = (state: LineState, action: string, value: string): Change => ACTIONS[action]!(state, value);
