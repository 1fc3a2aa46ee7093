/*
 * Holds the content of three bicycle sale cases and assembles them into sequences of stations. The
 * constants describe single stations and note just the duty statuses that change there; getFrames
 * picks those of a scenario, swaps the ending for court proceedings where the route asks for it,
 * and carries the statuses forward. The order within the arrays is therefore part of the data: it
 * decides both the path and what each station shows. Stations are shared between cases, so an edit
 * to the offer, contract or ending affects all three.
 */
import type { LawReference } from './law-knowledge';

/**
 * These values also serve as ids of page regions and as button values, so renaming one reaches
 * into the markup.
 */
export type Party = 'seller' | 'buyer';
/**
 * The repair exists only in the defect case; the other two duties arise with the contract.
 */
export type DutyId = 'payment' | 'delivery' | 'repair';
/**
 * The scenario list on the page is cast to this type without a check, so its option values have to
 * match.
 */
export type Scenario = 'payment' | 'delivery' | 'defect';
/**
 * The two court routes change the sequence only in the payment case. Elsewhere getFrames treats
 * them like "resolution".
 */
export type Route = 'resolution' | 'enforcement' | 'dispute';

/**
 * The words are shown to the reader as they are and also written to data-status, so changing one
 * alters text and attribute together.
 */
type DutyStatus =
  | 'Vereinbart'
  | 'Fällig'
  | 'Erfüllt'
  | 'Übergeben'
  | 'Ausgeblieben'
  | 'Zurückgehalten'
  | 'Mangelhaft'
  | 'Verlangt'
  | 'Nachgebessert';

/**
 * A missing duty means "unchanged" in a station's own data, but "not yet arisen" in the result of
 * getFrames.
 */
type DutyStatuses = Readonly<Partial<Record<DutyId, DutyStatus>>>;

interface Duty {
  label: string;
  /** The debtor and the creditor. */
  from: Party;
  /**
   * The creditor also sets the direction of the row, through a class such as "to-seller".
   */
  to: Party;
  /**
   * The provision that the duty rests on. Payment and delivery share section 433 and differ only
   * in the subsection.
   */
  law: LawReference;
}

/**
 * Payment runs from buyer to seller, delivery and repair the other way. That is why a missing
 * payment makes the seller the creditor, while a defective brake makes the buyer one. The order
 * here does not affect the order of the rows, which comes from the statuses.
 */
export const duties: Readonly<Record<DutyId, Duty>> = {
  payment: { label: 'Kaufpreiszahlung', from: 'buyer', to: 'seller', law: ['BGB', '433', '2'] },
  delivery: { label: 'Übergabe und Übereignung', from: 'seller', to: 'buyer', law: ['BGB', '433', '1'] },
  repair: { label: 'Nacherfüllung', from: 'seller', to: 'buyer', law: ['BGB', '439'] },
};

export const partyNames: Readonly<Record<Party, string>> = { seller: 'Verkäufer', buyer: 'Käufer' };

/**
 * Drawing takes the first two elements as heading and text and turns the rest into links, so
 * references must stay at the end. There may be any number of them.
 */
export type PanelContent = readonly [title: string, description: string, ...references: LawReference[]];

/** One station of the line. */
export interface LineFrame {
  /** The kind of station; unique within a sequence. */
  id:
    | 'offer'
    | 'contract'
    | 'due'
    | 'effect'
    | 'resolution'
    | 'end'
    | 'application'
    | 'notice'
    | 'title'
    | 'enforcement'
    | 'objection'
    | 'dispute';
  /**
   * Shown as written and never parsed or sorted. Court stations name a procedural moment here,
   * such as service of the notice, in place of a day.
   */
  date: string;
  /**
   * Serves as the heading and as the full name in the timeline, whose visible labels are shorter.
   */
  title: string;
  /** The relationship of the parties at that moment. */
  relation: string;
  fact: string;
  /** The legal position. */
  rule: PanelContent;
  /** The correction or the next step. */
  change?: PanelContent;
  /** The statuses that change here; `getFrames` returns all statuses. */
  duties?: DutyStatuses;
  /** The disturbed duty and a short name of the disturbance. */
  effect?: DutyId;
  /**
   * Becomes the tooltip of the button while the disturbance is unmarked. Only the effect stations
   * need it, as only they can be marked.
   */
  effectText?: string;
  /** A document that can be attached, and the duty that it proves. */
  evidence?: string;
  /**
   * The note about an attached document appears in this duty's row, so the duty must have a status
   * by this station, its own or a carried one.
   */
  evidenceDuty?: DutyId;
}

/**
 * Has no duties, because before acceptance nobody owes delivery or payment. This is why the first
 * frame of each sequence comes without statuses. Its change panel describes the next step, the
 * acceptance, and is labelled accordingly.
 */
const offer: LineFrame = {
  id: 'offer',
  date: '4. Mai',
  title: 'Angebot',
  relation: 'Anbahnung',
  fact: 'Im Laden bietet ein Händler einem Kunden ein Fahrrad für 480 € an. Er lässt ihm bis morgen Zeit.',
  rule: [
    'Bindendes Angebot',
    'Wer einem anderen einen Vertrag anbietet, ist an sein Angebot gebunden, außer er hat das ausgeschlossen.',
    ['BGB', '145'],
  ],
  change: [
    'Übereinstimmende Annahme',
    'Der Vertrag entsteht, wenn der Kunde unverändert und rechtzeitig annimmt. Unter Anwesenden geht das in der Regel nur sofort; hier hat ihm der Händler Zeit gelassen.',
    ['BGB', '147'],
  ],
};

/**
 * The first station with statuses. Naming payment before delivery here fixes the order of the rows
 * for every later station in all three cases. The text also sets 12 May for handover and payment,
 * so the due stations of all cases must keep to that day.
 */
const contract: LineFrame = {
  id: 'contract',
  date: '5. Mai',
  title: 'Vertrag entsteht',
  relation: 'Kaufvertrag',
  fact: 'Der Kunde nimmt das Angebot im Laden an. Übergabe und Zahlung vereinbaren beide für den 12. Mai, den Tag der Abholung.',
  rule: [
    'Pflichten aus dem Kaufvertrag',
    'Der Verkäufer muss das Fahrrad ohne Mängel übergeben und das Eigentum daran verschaffen. Der Käufer muss den Preis zahlen und das Fahrrad abnehmen.',
    ['BGB', '433'],
  ],
  change: [
    'Leistungen am vereinbarten Tag',
    'Vor dem vereinbarten Tag kann im Zweifel niemand die Leistung verlangen. Wer sie schuldet, darf sie aber schon früher erbringen.',
    ['BGB', '271', '2'],
  ],
  duties: { payment: 'Vereinbart', delivery: 'Vereinbart' },
};

/**
 * The seller has already delivered, so only the money is open. The court route builds on this: an
 * order for payment is available only if no counter-performance is outstanding. Delivery set to
 * "Erfüllt" here is carried through to the dispute.
 */
const paymentDue: LineFrame = {
  id: 'due',
  date: '12. Mai',
  title: 'Kaufpreis wird fällig',
  relation: 'Kaufvertrag',
  fact: 'Der Verkäufer übergibt das Fahrrad und überträgt dem Käufer das Eigentum daran. Auch die 480 € sind heute fällig.',
  rule: [
    'Kaufpreis verlangen',
    'Der Verkäufer kann jetzt die 480 € verlangen. Seine eigene Pflicht ist erloschen, weil er sie erfüllt hat.',
    ['BGB', '433', '2'],
    ['BGB', '362'],
  ],
  change: [
    'Kaufpreis zahlen',
    'Zahlt der Käufer dem Verkäufer die 480 €, erlischt seine Zahlungspflicht.',
    ['BGB', '362'],
  ],
  duties: { payment: 'Fällig', delivery: 'Erfüllt' },
};

/**
 * Changes the payment alone; the fulfilled delivery carries over. Default needs no reminder
 * because the contract named a calendar day, so it begins on the 13th. As an example of the
 * interest, a base rate of 1 percent would make 6 percent a year, or 28.80 € on 480 €. This is
 * also the last station shared by all routes, and its disturbed duty is handed on to the court
 * stations.
 */
const paymentEffect: LineFrame = {
  id: 'effect',
  date: '13. Mai',
  title: 'Zahlung bleibt aus',
  relation: 'Kaufvertrag',
  fact: 'Der vereinbarte Tag ist vorbei. Der Käufer hat das Fahrrad, aber die 480 € hat er nicht gezahlt. Der Grund dafür liegt bei ihm.',
  rule: [
    'Kaufpreis und Verzugszinsen',
    'Der Zahltag stand nach dem Kalender fest. Darum ist der Käufer ohne Mahnung in Verzug. Zum Preis schuldet er Zinsen: im Jahr fünf Prozentpunkte über dem Basiszinssatz.',
    ['BGB', '433', '2'],
    ['BGB', '286', '2'],
    ['BGB', '288', '1'],
  ],
  change: [
    'Tilgung durch Zahlung',
    'Zahlt der Käufer alles, erlischt die Forderung. Ein kleinerer Betrag deckt zuerst Kosten, dann Zinsen, zuletzt den Kaufpreis.',
    ['BGB', '362'],
    ['BGB', '367'],
  ],
  duties: { payment: 'Ausgeblieben' },
  effect: 'payment',
  effectText: 'Ausbleiben der Zahlung',
};

/**
 * Appears only if the case is settled out of court; both court routes leave it out. It names no
 * disturbed duty, so the roles of creditor and debtor vanish here. The receipt proves the payment
 * and is noted in that row.
 */
const paymentResolution: LineFrame = {
  id: 'resolution',
  date: '20. Mai',
  title: 'Kaufpreis wird getilgt',
  relation: 'Kaufvertrag',
  fact: 'Der Käufer zahlt die vollen 480 € und dazu die Verzugszinsen.',
  rule: [
    'Kaufpreisforderung erloschen',
    'Der Verkäufer hat bekommen, was ihm zustand. Damit ist seine Forderung erloschen.',
    ['BGB', '362'],
  ],
  change: [
    'Zahlung belegen',
    'Wer sich darauf beruft, gezahlt zu haben, muss das im Streit in der Regel beweisen. Ein Zahlungsbeleg hilft dabei.',
    ['BGB', '362'],
  ],
  duties: { payment: 'Erfüllt' },
  evidence: 'Zahlungsbeleg',
  evidenceDuty: 'payment',
};

/**
 * Lists delivery first, but the rows still begin with payment, since the contract station has
 * already placed both. Because the two duties fall due together, each side may withhold its own,
 * which the next station relies on.
 */
const deliveryDue: LineFrame = {
  id: 'due',
  date: '12. Mai',
  title: 'Beide Leistungen sind fällig',
  relation: 'Kaufvertrag',
  fact: 'Heute soll der Käufer das Fahrrad abholen. Übergabe und Zahlung sind gleichzeitig fällig.',
  rule: [
    'Übergabe und Übereignung',
    'Der Käufer kann verlangen, dass ihm der Verkäufer das Fahrrad übergibt und das Eigentum daran verschafft. Der Vertrag allein macht ihn noch nicht zum Eigentümer.',
    ['BGB', '433', '1'],
  ],
  change: [
    'Gleichzeitig leisten',
    'Hier muss niemand vorleisten. Jeder darf seine Leistung verweigern, bis der andere die seine erbringt.',
    ['BGB', '320'],
  ],
  duties: { delivery: 'Fällig', payment: 'Fällig' },
};

/**
 * Both statuses change, yet only the delivery counts as disturbed, so the buyer is the creditor
 * and the seller the debtor. The missing payment is the reason for withholding and remains an
 * ordinary row that opens its correction. The seller's duty continues, which is why the status
 * says withheld, not fulfilled.
 */
const deliveryEffect: LineFrame = {
  id: 'effect',
  date: '12. Mai · Abholung',
  title: 'Das Fahrrad bleibt beim Verkäufer',
  relation: 'Kaufvertrag',
  fact: 'Der Käufer verlangt das Fahrrad, bietet aber die 480 € nicht an. Der Verkäufer beruft sich darauf und behält es vorerst.',
  rule: [
    'Anspruch auf Übergabe und Eigentum',
    'Der Käufer hat weiter Anspruch auf das Fahrrad. Der Verkäufer darf es aber zurückhalten, bis gezahlt wird. Seine Pflicht endet dadurch nicht.',
    ['BGB', '433', '1'],
    ['BGB', '320'],
  ],
  change: [
    'Zug um Zug leisten',
    'Fahrrad und Geld wechseln gleichzeitig die Hand. Auch wenn der Käufer klagt, muss der Verkäufer das Fahrrad nur gegen Zahlung übergeben.',
    ['BGB', '320'],
    ['BGB', '322'],
  ],
  duties: { delivery: 'Zurückgehalten', payment: 'Ausgeblieben' },
  effect: 'delivery',
  effectText: 'Ausbleiben der Übergabe',
};

/**
 * Both duties are fulfilled in one step, so the ending that follows shows the same statuses again.
 * The handover record stands for the delivery, not for the payment.
 */
const deliveryResolution: LineFrame = {
  id: 'resolution',
  date: '13. Mai',
  title: 'Beide leisten gleichzeitig',
  relation: 'Kaufvertrag',
  fact: 'Der Käufer zahlt bei der Abholung 480 €. Zugleich übergibt ihm der Verkäufer das Fahrrad und überträgt das Eigentum daran.',
  rule: [
    'Beide Ansprüche erfüllt',
    'Beide haben geleistet, ihre Ansprüche sind erloschen. Das Fahrrad gehört dem Käufer, weil sich beide darüber einig waren und es übergeben wurde.',
    ['BGB', '362'],
    ['BGB', '929'],
  ],
  duties: { delivery: 'Erfüllt', payment: 'Erfüllt' },
  evidence: 'Übergabeprotokoll',
  evidenceDuty: 'delivery',
};

/**
 * The delivery is "Übergeben" and not "Erfüllt", because a sale owes goods free of defects and the
 * next station reveals one. The payment is already settled, so this case never shows it as due.
 * There is no change panel of its own here.
 */
const defectDue: LineFrame = {
  id: 'due',
  date: '12. Mai',
  title: 'Das Fahrrad wird übergeben',
  relation: 'Kaufvertrag',
  fact: 'Der Käufer zahlt bei der Abholung 480 €. Der Verkäufer übergibt das Fahrrad und überträgt ihm das Eigentum daran.',
  rule: [
    'Mangelfreie Sache geschuldet',
    'Bei der Übergabe muss das Fahrrad so sein wie vereinbart und wie bei solchen Rädern üblich. Das Risiko zufälliger Schäden trägt danach der Käufer.',
    ['BGB', '433', '1'],
    ['BGB', '434'],
    ['BGB', '446'],
  ],
  duties: { delivery: 'Übergeben', payment: 'Erfüllt' },
};

/**
 * Adds the third duty. It had no status before, so its row goes below the two existing ones. The
 * disturbance is tied to the repair and not to the delivery, although both statuses change: what
 * the buyer now claims is the cure. One day after handover lies well within the year in which the
 * defect is presumed to have been there from the start.
 */
const defectEffect: LineFrame = {
  id: 'effect',
  date: '13. Mai',
  title: 'Die Bremse ist defekt',
  relation: 'Kaufvertrag',
  fact: 'Einen Tag nach der Übergabe versagt die Bremse. Der Käufer meldet das dem Händler und verlangt eine Reparatur.',
  rule: [
    'Nacherfüllung verlangen',
    'Der Käufer wählt in der Regel Reparatur oder Ersatz. Weil sich der Mangel binnen eines Jahres zeigt, wird vermutet, dass er schon bei der Übergabe da war.',
    ['BGB', '437'],
    ['BGB', '439'],
    ['BGB', '477'],
  ],
  change: [
    'Bremse nachbessern',
    'Der Händler trägt die Kosten der Reparatur. Bleibt sie nach der Meldung zu lange aus, kann der Käufer in der Regel zurücktreten, ohne eine Frist gesetzt zu haben.',
    ['BGB', '439'],
    ['BGB', '475d'],
  ],
  duties: { delivery: 'Mangelhaft', repair: 'Verlangt' },
  effect: 'repair',
  effectText: 'Sachmangel am Fahrrad',
};

/**
 * The delivery ends as "Nachgebessert", which keeps the history visible but counts as fulfilled
 * when its correction is opened. The station has no change of its own, so a correction appears
 * only after a duty has been chosen.
 */
const defectResolution: LineFrame = {
  id: 'resolution',
  date: '20. Mai',
  title: 'Die Bremse ist repariert',
  relation: 'Kaufvertrag',
  fact: 'Der Händler hat die Bremse repariert und gibt dem Käufer das Fahrrad zurück.',
  rule: [
    'Nacherfüllung bewirkt',
    'Der Mangel ist beseitigt. Damit ist der Anspruch auf Nacherfüllung erfüllt und erloschen.',
    ['BGB', '439'],
    ['BGB', '362'],
  ],
  duties: { delivery: 'Nachgebessert', repair: 'Erfüllt' },
  evidence: 'Reparaturnachweis',
  evidenceDuty: 'repair',
};

/** The dunning procedure without objection. */
const procedure: readonly LineFrame[] = [
  {
    id: 'application',
    date: 'Antrag',
    title: 'Mahnantrag',
    relation: 'Gerichtliches Mahnverfahren',
    fact: 'Das Fahrrad hat der Verkäufer schon geliefert. Für das offene Geld beantragt er beim Gericht einen Mahnbescheid.',
    rule: [
      'Bestimmte Geldforderung',
      'Einen Mahnbescheid gibt es nur für eine bestimmte Geldsumme, und nur, wenn keine Gegenleistung mehr aussteht. Der Antrag bezeichnet Parteien, Gericht und Forderung.',
      ['ZPO', '688'],
      ['ZPO', '690'],
    ],
    change: [
      'Mahnbescheid beantragen',
      'Auf den Antrag hin erlässt das Gericht den Mahnbescheid. Ob die Forderung besteht, prüft es dabei nicht.',
      ['ZPO', '688'],
      ['ZPO', '692'],
    ],
  },
  {
    id: 'notice',
    date: 'Zustellung',
    title: 'Mahnbescheid',
    relation: 'Gerichtliches Mahnverfahren',
    fact: 'Der Mahnbescheid wird dem Käufer zugestellt. Jetzt muss er sich entscheiden.',
    rule: [
      'Anspruch wird geltend gemacht',
      'Die Zustellung hemmt die Verjährung. Dass die Forderung besteht, ist damit nicht gesagt: Der Mahnbescheid weist darauf hin, dass das Gericht sie nicht geprüft hat.',
      ['BGB', '204'],
      ['ZPO', '692'],
    ],
    change: [
      'Zahlung oder Widerspruch',
      'Der Käufer soll binnen zwei Wochen nach der Zustellung zahlen oder widersprechen. Widersprechen kann er noch, bis der Vollstreckungsbescheid verfügt ist.',
      ['ZPO', '692'],
      ['ZPO', '694'],
    ],
  },
  {
    id: 'title',
    date: 'Auf weiteren Antrag',
    title: 'Vollstreckungsbescheid',
    relation: 'Gerichtliches Mahnverfahren',
    fact: 'Der Käufer hat weder gezahlt noch widersprochen. Nach der Widerspruchsfrist beantragt der Verkäufer den Vollstreckungsbescheid.',
    rule: [
      'Vollstreckbarer Titel',
      'Das Gericht erlässt den Vollstreckungsbescheid. Er steht einem vorläufig vollstreckbaren Versäumnisurteil gleich.',
      ['ZPO', '699'],
      ['ZPO', '700'],
    ],
    change: [
      'Einspruch binnen zwei Wochen',
      'Ein Widerspruch kommt jetzt zu spät. Der Käufer kann aber binnen zwei Wochen nach Zustellung des Vollstreckungsbescheids Einspruch einlegen.',
      ['ZPO', '339'],
      ['ZPO', '700'],
    ],
  },
  {
    id: 'enforcement',
    date: 'Nach Zustellung des Titels',
    title: 'Vollstreckung prüfen',
    relation: 'Zwangs\u00ADvollstreckung',
    fact: 'Der Vollstreckungsbescheid ist dem Käufer zugestellt. Der Verkäufer kann daraus vollstrecken lassen.',
    rule: [
      'Titel, Zustellung und Klausel',
      'Der Titel ist da und zugestellt. Eine Vollstreckungsklausel braucht er nur, wenn es um andere Personen geht als die, die im Bescheid stehen.',
      ['ZPO', '750'],
      ['ZPO', '794'],
      ['ZPO', '796'],
    ],
    change: [
      'Zahlungen weiter erfassen',
      'Auch jetzt tilgt jede Zahlung die Schuld, soweit sie reicht: zuerst Kosten, dann Zinsen, zuletzt den Kaufpreis.',
      ['BGB', '362'],
      ['BGB', '367'],
    ],
  },
];

/** The stations after the notice if the buyer objects. */
const contestedProcedure: readonly LineFrame[] = [
  {
    id: 'objection',
    date: 'Nach Zustellung',
    title: 'Widerspruch',
    relation: 'Gerichtliches Mahnverfahren',
    fact: 'Der Käufer widerspricht der ganzen Forderung. Der Verkäufer beantragt das streitige Verfahren.',
    rule: [
      'Abgabe an das Streitgericht',
      'Nach dem Widerspruch geht die Sache nicht von selbst weiter. Erst auf Antrag einer Partei wird sie an das Gericht abgegeben, das im Mahnbescheid steht.',
      ['ZPO', '694'],
      ['ZPO', '696'],
    ],
    change: [
      'Anspruch begründen',
      'Das Gericht fordert den Verkäufer auf, seinen Anspruch binnen zwei Wochen so zu begründen wie in einer Klageschrift.',
      ['ZPO', '697'],
    ],
  },
  {
    id: 'dispute',
    date: 'Nach Abgabe',
    title: 'Streitiges Verfahren',
    relation: 'Zivilprozess',
    fact: 'Beide schildern, was geschehen ist, und nennen Beweise. Es geht um die Ereignisse, die weiter vorn auf dieser Linie stehen.',
    rule: [
      'Kaufpreisanspruch prüfen',
      'Jetzt prüft das Gericht, ob der Kaufpreis geschuldet ist. Beide müssen vollständig und wahrheitsgemäß vortragen. Ob das stimmt, beurteilt es nach freier Überzeugung.',
      ['BGB', '433', '2'],
      ['ZPO', '138'],
      ['ZPO', '286'],
    ],
    change: [
      'Vertrag und Übergabe belegen',
      'Zur Begründung gehören die Beweise. Vertrag und Übergabeprotokoll können zeigen, dass der Verkäufer geliefert hat; das Gericht würdigt sie.',
      ['ZPO', '286'],
      ['ZPO', '697'],
    ],
    evidence: 'Übergabeprotokoll',
    evidenceDuty: 'delivery',
  },
];

/**
 * Closes a sequence only where the duties were fulfilled; court sequences stop without it, as
 * their outcome is open. It sets no statuses and so repeats those of the resolution, for instance
 * "Nachgebessert" for the delivery in the defect case.
 */
const ending: LineFrame = {
  id: 'end',
  date: 'Abschluss',
  title: 'Hauptleistungen abgeschlossen',
  relation: 'Kaufvertrag',
  fact: 'Die Leistungen, um die es hier ging, sind erbracht. Weitere Ansprüche wären für sich zu prüfen.',
  rule: [
    'Erfüllte Ansprüche erloschen',
    'Ein Anspruch erlischt, wenn die geschuldete Leistung bewirkt ist. Das gilt für jeden Anspruch einzeln.',
    ['BGB', '362'],
  ],
};

/**
 * Each list runs offer, contract, due, effect, resolution. getFrames cuts by position, so a
 * station inserted before the effect would shift where the court route branches off. The ending is
 * not listed, as it is added for all cases alike.
 */
const cases: Readonly<Record<Scenario, readonly LineFrame[]>> = {
  payment: [offer, contract, paymentDue, paymentEffect, paymentResolution],
  delivery: [offer, contract, deliveryDue, deliveryEffect, deliveryResolution],
  defect: [offer, contract, defectDue, defectEffect, defectResolution],
};

/** Returns the stations of a scenario, each with the statuses of all duties in the order in which they first appeared. */
export function getFrames(scenario: Scenario, route: Route): LineFrame[] {
  // Makes a new array of six stations, so the shared lists stay as they are.
  let frames = [...cases[scenario], ending];
  if (scenario === 'payment' && route !== 'resolution') {
    // A dispute keeps the first two steps, application and notice, and continues with objection
    // and dispute in place of title and enforcement. Either way four court stations follow.
    const court = route === 'dispute' ? [...procedure.slice(0, 2), ...contestedProcedure] : procedure;
    // Drops resolution and ending and appends the court stations, giving eight in all. They are
    // copied with the payment as disturbed duty, because the roles of the parties depend on that
    // field; without it, creditor and debtor would disappear on the way to court.
    frames = [...frames.slice(0, 4), ...court.map((frame) => ({ ...frame, effect: paymentEffect.effect }))];
  }
  // Lives outside the callback so that each station builds on the ones before it. This works
  // because map visits the frames in order.
  let statuses: DutyStatuses | undefined;
  return frames.map((frame) => {
    // Merging replaces the value of a known duty but keeps its place, and puts a new one at the
    // end: payment and delivery "Vereinbart", merged with delivery and payment "Fällig", still
    // list payment first. It makes a new object each time; writing into the old one would also
    // change the stations already returned.
    if (frame.duties) statuses = { ...statuses, ...frame.duties };
    // Before the first statuses nothing is added, so the offer has no duties at all, not an empty
    // record. Later stations without changes of their own share the object of the station before.
    return { ...frame, ...(statuses && { duties: statuses }) };
  });
}
