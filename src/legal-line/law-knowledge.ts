import { lawSectionUrl } from '../content/settings';

/** The codes of the law books in addresses of the federal law portal. */
export const books = { BGB: 'bgb', ZPO: 'zpo', StGB: 'stgb', RDG: 'rdg' } as const;

export type Book = keyof typeof books;

/** Sections can end with a letter. */
export type LawReference = readonly [book: Book, section: string, subsection?: string];

export const lawUrl = (book: Book, section: string): string => lawSectionUrl(books[book], section);

type Entry = readonly [title: string, sections: readonly string[], description: string];

/** The knowledge base. Check each description against the sections of its entry when changing it. */
export const knowledge: readonly (readonly [title: string, book: Book, entries: readonly Entry[]])[] = [
  [
    'Vertrag und Entstehung',
    'BGB',
    [
      [
        'Zugang von Willenserklärungen',
        ['130'],
        'Eine Erklärung gegenüber einem Abwesenden wird wirksam, wenn sie ihm zugeht: wenn sie so in seinen Bereich gelangt, dass er sie unter normalen Umständen zur Kenntnis nehmen kann. Geht ihm vorher oder gleichzeitig ein Widerruf zu, wird sie nicht wirksam.',
      ],
      [
        'Angebot und Annahme',
        ['145', '146', '147', '148', '150'],
        'Wer ein Angebot macht, ist in der Regel daran gebunden. Es erlischt, wenn es abgelehnt oder nicht rechtzeitig angenommen wird. Ohne gesetzte Frist muss man unter Anwesenden sofort annehmen, sonst so bald, wie üblicherweise mit einer Antwort zu rechnen ist. Eine verspätete oder geänderte Annahme gilt als neues Angebot.',
      ],
      [
        'Auslegung und Abweichungen',
        ['133', '154', '155', '157'],
        'Es zählt, was wirklich gewollt war, nicht der bloße Wortlaut. Verträge werden nach Treu und Glauben und der Verkehrssitte ausgelegt. Ist ein Punkt offen, über den man sich einigen wollte, besteht im Zweifel noch kein Vertrag. Haben beide das übersehen, gilt der Rest nur, wenn sie den Vertrag auch so geschlossen hätten.',
      ],
      [
        'Wirksamkeit des Geschäfts',
        ['104', '105', '107', '108', '119', '121', '123', '124', '125', '134', '138', '142', '143'],
        'Minderjährige ab sieben Jahren brauchen meist die Zustimmung ihrer gesetzlichen Vertreter. Verstößt ein Geschäft gegen ein gesetzliches Verbot, die guten Sitten oder eine vorgeschriebene Form, ist es in der Regel nichtig. Nach Irrtum, Täuschung oder Drohung kann man es fristgerecht anfechten; dann gilt es als von Anfang an nichtig.',
      ],
      [
        'Bedingung und Vertretung',
        ['158', '164', '167', '177'],
        'Bei einer aufschiebenden Bedingung wirkt ein Geschäft erst, wenn sie eintritt; eine auflösende beendet seine Wirkung. Wer erkennbar im Namen eines anderen und mit Vollmacht handelt, bindet diesen. Fehlt die Vollmacht, kommt es darauf an, ob der Vertretene den Vertrag genehmigt.',
      ],
      [
        'Vorvertragliche Pflichten',
        ['241', '280', '311'],
        'Schon Vertragsverhandlungen lassen ein Schuldverhältnis entstehen. Beide müssen auf Rechte, Rechtsgüter und Interessen des anderen Rücksicht nehmen. Wer das verletzt und es zu vertreten hat, muss den Schaden ersetzen, auch wenn kein Vertrag zustande kommt.',
      ],
    ],
  ],
  [
    'Pflichten, Fälligkeit und Gegenleistung',
    'BGB',
    [
      [
        'Anspruch und Pflichten',
        ['194', '241', '433'],
        'Ein Anspruch ist das Recht, von einem anderen ein Tun oder Unterlassen zu verlangen. Gläubiger ist, wer eine Leistung fordern kann, Schuldner, wer sie erbringen muss. Beim Kauf ist jeder beides, je nach Leistung. Diese Seite nennt Gläubiger und Schuldner deshalb nur für die Wirkung, die du markiert hast.',
      ],
      [
        'Eigentumsübergang',
        ['929'],
        'Der Kaufvertrag verpflichtet nur dazu, das Eigentum zu übertragen. Eigentümer einer beweglichen Sache wird der Käufer in der Regel erst, wenn sich beide über den Übergang einig sind und die Sache übergeben wird. Hat er sie schon, genügt die Einigung.',
      ],
      [
        'Fälligkeit und Einrede',
        ['271', '320', '322'],
        'Ist keine Zeit bestimmt, kann eine Leistung in der Regel sofort verlangt werden. Wer nicht vorleisten muss, darf seine Leistung verweigern, bis die Gegenleistung erbracht wird. Seine Pflicht endet dadurch nicht: Auf eine Klage hin wird er zur Leistung Zug um Zug verurteilt.',
      ],
      [
        'Unmöglichkeit und Gegenleistung',
        ['275', '283', '311a', '326'],
        'Niemand muss leisten, was unmöglich ist. In der Regel entfällt dann auch die Gegenleistung. Schadensersatz ist möglich, wenn der Schuldner das Hindernis zu vertreten hat. Bestand es schon beim Vertragsschluss, kommt es darauf an, ob er es kannte oder seine Unkenntnis zu vertreten hat.',
      ],
      [
        'Annahmeverzug',
        ['293', '294', '295', '296', '297', '298', '304'],
        'Wer eine richtig angebotene Leistung nicht annimmt, gerät in Annahmeverzug, außer der Schuldner könnte gar nicht leisten. Meist muss sie tatsächlich angeboten werden, manchmal genügen Worte. Zug um Zug reicht es, dass der Gläubiger die verlangte Gegenleistung nicht anbietet. Mehraufwand für Angebot und Aufbewahrung muss er ersetzen.',
      ],
    ],
  ],
  [
    'Offene Leistung, Störung und Korrektur',
    'BGB',
    [
      [
        'Schuldnerverzug',
        ['286'],
        'In Verzug kommt, wer trotz Fälligkeit und Mahnung nicht leistet und das zu vertreten hat. Eine Mahnung ist unnötig, wenn der Tag nach dem Kalender feststeht. Wer ein Entgelt schuldet, ist spätestens 30 Tage nach Fälligkeit und Zugang einer Rechnung in Verzug, ein Verbraucher nur, wenn die Rechnung darauf hinweist.',
      ],
      [
        'Zinsen und Verzögerungsschaden',
        ['247', '280', '286', '288'],
        'Im Verzug ist eine Geldschuld zu verzinsen. Ein Verbraucher schuldet im Jahr fünf Prozentpunkte über dem Basiszinssatz, der sich zum 1. Januar und zum 1. Juli ändern kann. Ist durch den Verzug ein weiterer Schaden entstanden, muss der Schuldner auch ihn ersetzen.',
      ],
      [
        'Schadensersatz statt der Leistung',
        ['280', '281', '282', '283'],
        'Hat der Schuldner seine Pflichtverletzung zu vertreten, kann der Gläubiger Schadensersatz statt der Leistung verlangen. Vorher muss er in der Regel erfolglos eine angemessene Frist setzen. Das entfällt etwa, wenn die Leistung unmöglich ist, endgültig verweigert wird oder wegen verletzter Rücksichtspflichten nicht mehr zumutbar ist.',
      ],
      [
        'Rücktritt und Rückgewähr',
        ['323', '326', '346', '349'],
        'Bleibt eine fällige Leistung aus, kann der Gläubiger nach einer erfolglosen angemessenen Frist in der Regel zurücktreten, auch ohne Verschulden des anderen. Ist sie unmöglich, braucht es keine Frist. Der Rücktritt wird dem anderen erklärt. Dann geben beide zurück, was sie empfangen haben, samt Nutzungen.',
      ],
      [
        'Erfüllung und Tilgungsreihenfolge',
        ['362', '366', '367'],
        'Eine Schuld erlischt, wenn die geschuldete Leistung an den Gläubiger bewirkt wird. Wer mehrere gleichartige Schulden hat, kann beim Leisten bestimmen, welche er tilgt. Reicht eine Zahlung nicht für die ganze Schuld, deckt sie zuerst Kosten, dann Zinsen und zuletzt die Hauptleistung.',
      ],
      [
        'Aufrechnung und Erlass',
        ['387', '388', '389', '397'],
        'Schulden zwei einander Gleichartiges, etwa Geld, kann einer aufrechnen, sobald er seine Forderung geltend machen und die eigene Schuld erfüllen darf. Er erklärt es dem anderen ohne Bedingung. Soweit sich die Forderungen decken, erlöschen sie. Auch ein Vertrag über den Erlass lässt eine Schuld erlöschen.',
      ],
      [
        'Gläubigerwechsel',
        ['398', '399', '404', '407'],
        'Eine Forderung kann durch Vertrag auf einen neuen Gläubiger übergehen, wenn weder ihr Inhalt noch eine Abrede das ausschließt. Der Schuldner behält die Einwendungen, die bei der Abtretung begründet waren. Zahlt er an den bisherigen Gläubiger, ohne von der Abtretung zu wissen, muss der neue das gelten lassen.',
      ],
      [
        'Verjährung',
        ['195', '199', '203', '204', '212', '214'],
        'Gewöhnliche Ansprüche verjähren in drei Jahren, in der Regel ab dem Ende des Jahres, in dem der Anspruch entstand und der Gläubiger davon wusste oder grob fahrlässig nicht wusste. Verhandlungen, Klage und Mahnbescheid hemmen die Frist, ein Anerkenntnis lässt sie neu beginnen. Danach darf der Schuldner die Leistung verweigern.',
      ],
    ],
  ],
  [
    'Mangel und Verbraucherkauf',
    'BGB',
    [
      [
        'Mangel bei Gefahrübergang',
        ['434', '435', '446', '447'],
        'Die Sache muss beim Gefahrübergang der Vereinbarung und den üblichen Anforderungen entsprechen, und Dritte dürfen in der Regel keine Rechte an ihr haben. Die Gefahr geht meist mit der Übergabe über. Bei Versand kann das schon die Übergabe an den Transporteur sein; kauft ein Verbraucher vom Händler, gilt das nur ausnahmsweise.',
      ],
      [
        'Nacherfüllung und weitere Rechte',
        ['437', '439', '440', '441'],
        'Zuerst kann der Käufer Nacherfüllung verlangen: Er wählt Reparatur oder Ersatz. Was unverhältnismäßig teuer wäre, darf der Verkäufer ablehnen. Schlägt die Nacherfüllung fehl, kann der Käufer in der Regel zurücktreten oder den Preis mindern. Schadensersatz gibt es nur, wenn der Verkäufer die Pflichtverletzung zu vertreten hat.',
      ],
      [
        'Verjährung bei Mängeln',
        ['438'],
        'Ansprüche wegen Mängeln einer gekauften beweglichen Sache verjähren in der Regel zwei Jahre nach der Ablieferung. Für Bauwerke und für Baustoffe, die ein Bauwerk mangelhaft gemacht haben, sind es fünf Jahre. Hat der Verkäufer den Mangel arglistig verschwiegen, gilt meist die gewöhnliche Verjährung.',
      ],
      [
        'Besonderheiten beim Verbrauchsgüterkauf',
        ['474', '475', '475d', '475e', '476', '477'],
        'Kauft ein Verbraucher eine Ware vom Unternehmer, ist er besonders geschützt. Zeigt sich binnen eines Jahres ein Mangel, wird meist vermutet, dass er von Anfang an da war. Für den Rücktritt genügt es oft, ihn zu melden und angemessen zu warten. Nach einer Reparatur verjähren Ansprüche aus Käufen seit dem 31. Juli 2026 einmalig ein Jahr später. Vorab lässt sich das kaum beschränken.',
      ],
      [
        'Widerruf',
        ['312g', '355', '356', '357'],
        'Einen Kauf im Laden kann man in der Regel nicht widerrufen. Im Fernabsatz und außerhalb von Geschäftsräumen können Verbraucher meist binnen 14 Tagen ohne Grund widerrufen, bei Waren in der Regel ab Erhalt. Ohne Belehrung hat man in der Regel zwölf Monate länger Zeit. Nach dem Widerruf sind Ware und Geld binnen 14 Tagen zurückzugeben.',
      ],
    ],
  ],
  [
    'Ansprüche außerhalb des Kaufvertrags',
    'BGB',
    [
      [
        'Herausgabe aus Eigentum',
        ['903', '985', '986'],
        'Der Eigentümer darf mit seiner Sache nach Belieben verfahren, soweit das Gesetz und Rechte Dritter es zulassen. Er kann sie vom Besitzer herausverlangen. Der Besitzer darf das verweigern, solange er ein Recht zum Besitz hat, etwa aus einem Mietvertrag.',
      ],
      [
        'Ungerechtfertigte Bereicherung',
        ['812', '814', '818'],
        'Wer ohne rechtlichen Grund etwas auf Kosten eines anderen erlangt, muss es herausgeben oder seinen Wert ersetzen. Wer wusste, dass er nichts schuldet, und trotzdem geleistet hat, kann es in der Regel nicht zurückfordern. Ist der Empfänger nicht mehr bereichert, entfällt seine Pflicht meist.',
      ],
      [
        'Unerlaubte Handlung',
        ['249', '254', '823', '826'],
        'Wer vorsätzlich oder fahrlässig Körper, Gesundheit, Freiheit, Eigentum oder ein ähnliches Recht eines anderen widerrechtlich verletzt, muss den Schaden ersetzen. Dasselbe gilt für vorsätzliche sittenwidrige Schädigungen. Es ist herzustellen, was ohne den Vorfall wäre. Ein Mitverschulden kann den Anspruch mindern.',
      ],
    ],
  ],
  [
    'Gerichtliches Verfahren',
    'ZPO',
    [
      [
        'Klage',
        ['253', '138', '286'],
        'Eine Klage ist erhoben, wenn die Klageschrift dem Gegner zugestellt ist. Sie nennt Parteien, Gericht, Gegenstand und Grund des Anspruchs und einen bestimmten Antrag. Beide müssen sich vollständig und wahrheitsgemäß erklären; was niemand bestreitet, gilt meist als zugestanden. Ob das Übrige wahr ist, beurteilt das Gericht nach freier Überzeugung.',
      ],
      [
        'Mahnantrag und Mahnbescheid',
        ['688', '690', '692', '693'],
        'Für eine bestimmte Geldsumme in Euro kann man einen Mahnbescheid beantragen, wenn keine Gegenleistung mehr aussteht. Ob die Forderung besteht, prüft das Gericht dabei nicht. Der Bescheid wird dem Gegner zugestellt und fordert ihn auf, binnen zwei Wochen zu zahlen oder zu widersprechen.',
      ],
      [
        'Widerspruch und Abgabe',
        ['692', '694', '696', '697'],
        'Gegen den Mahnbescheid hilft der Widerspruch. Der Bescheid nennt dafür zwei Wochen, möglich ist er aber, bis der Vollstreckungsbescheid verfügt ist. Beantragt eine Partei das streitige Verfahren, geht die Sache an das im Mahnbescheid genannte Gericht. Dort ist der Anspruch binnen zwei Wochen zu begründen.',
      ],
      [
        'Vollstreckungsbescheid und Einspruch',
        ['339', '699', '700', '701'],
        'Ohne rechtzeitigen Widerspruch folgt auf Antrag der Vollstreckungsbescheid. Der Antrag ist erst nach der Widerspruchsfrist möglich und muss binnen sechs Monaten nach Zustellung des Mahnbescheids gestellt sein. Gegen den Vollstreckungsbescheid hilft der Einspruch, binnen zwei Wochen nach dessen Zustellung.',
      ],
      [
        'Titel und Vollstreckung',
        ['704', '724', '750', '794', '796'],
        'Vollstreckt wird aus einem Titel, etwa einem rechtskräftigen oder vorläufig vollstreckbaren Urteil oder einem Vollstreckungsbescheid. Er muss dem Schuldner spätestens zu Beginn zugestellt werden. Ein Urteil braucht dafür eine Vollstreckungsklausel, ein Vollstreckungsbescheid in der Regel nicht.',
      ],
    ],
  ],
  [
    'Strafrecht',
    'StGB',
    [
      [
        'Diebstahl',
        ['242'],
        'Einen Diebstahl begeht, wer einem anderen eine fremde bewegliche Sache wegnimmt, um sie sich oder einem Dritten rechtswidrig zuzueignen. Wer eine Sache gekauft und erhalten hat und sie nicht bezahlt, nimmt nichts weg. Das ist kein Diebstahl, sondern in der Regel nur eine offene Schuld.',
      ],
    ],
  ],
];
