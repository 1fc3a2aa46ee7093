/*
 * Holds one German reading text about closeness and distance between neighbours, as plain data
 * without logic. It runs from a locked door in November through a summer party to the second
 * winter, when a swapped key is finally used, so the array order is also the order of time.
 * index.ts finds the library volume through the id and puts its title, subtitle and description in
 * front of this text. Both sources are shared objects from manuscripts.ts, and sections refer to
 * them by id: 'schluessel' to the boundary with its two lists, 'fest' to places where one can
 * linger, 'naehe' to both.
 */
import { DESIGN, FOUNDATIONS } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * Several details are planted early and needed later. The hour at which the neighbour opens her
 * window is mentioned in 'klingel' and becomes the alarm in 'adresse', where it is nine instead of
 * eight. The key with the cork fish is swapped in 'schluessel', lies unused for a year and opens
 * her door in the second winter. Renaming her affects more than the name, because the last section
 * says that the sign has five letters. The single name on the door's list appears in both changes
 * and 'schluessel', and the third question takes up the flowerpot from 'naehe'.
 */
export const EDITION: EditionText = {
  id: 'nachbar-keine-adresse',
  topic: 'neighbours',
  world: 'society',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Gestaltung“, Abschnitt 5, und „Ruv · Grundlagen“, Abschnitt 3. Aus dem ersten kommen die Stellen, an denen man bleiben kann und nicht muss, aus dem zweiten die Grenze mit ihren zwei Listen. Neu sind Frau Nowak, Idris, die beiden Schlüssel, das Fest im Hof und der Blumentopf.',
  changes: [
    'Aus der Bank im Treppenhaus wurde ein Tisch vor der Kellertür.',
    'Die Depottür aus dem anderen Manuskript ist hier eine Wohnungstür, und auf ihrer Liste steht ein einziger Name.',
    'Beide Vorlagen handeln von Räumen. Diese Fassung handelt von zwei Leuten, die darin wohnen.',
  ],
  sections: [
    {
      id: 'klingel',
      title: 'Man kennt nur die Klingel',
      paragraphs: [
        'Idris wohnt seit drei Jahren über Frau Nowak. Er kennt ihr Klingelschild, ihren Fußabtreter und die Uhrzeit, zu der sie das Fenster öffnet. Ihre Stimme kennt er nicht. Sie weiß von ihm, dass er barfuß geht und dienstags etwas fallen lässt. In dem erfundenen Haus wohnen einundzwanzig Menschen auf fünf Stockwerken, und wenn sich zwei von ihnen im Supermarkt begegnen, überlegen beide, woher sie das Gesicht kennen.',
        'Dann schlägt an einem Donnerstag im November hinter Idris die Tür zu, und der Schlüssel liegt innen. Er steht in Socken auf dem Treppenabsatz. Über ihm ist niemand zu Hause, unter ihm brennt Licht. Es sind elf Stufen bis zu Frau Nowak, und er braucht dafür ungefähr vier Minuten, weil er sich erst ausdenkt, was er sagt. Als sie öffnet, hat er es vergessen. Er zeigt auf seine Füße. Sie sagt: „Neununddreißig passt Ihnen wohl nicht.“',
      ],
    },
    {
      id: 'schluessel',
      title: 'Ein Schlüssel in beide Richtungen',
      paragraphs: [
        'Er bekommt zu kleine Hausschuhe, Tee und das Telefon. Der Schlüsseldienst kostet so viel wie ein Wochenende am Meer. Beim Abschied sagt Frau Nowak: „Legen Sie doch einen zu mir.“ Das ist ein großer Satz. Eine Wohnungstür ist eine Grenze, und zu jeder Grenze gehören zwei Listen, wer durchkommt und wer nicht. Auf der ersten stand bei Idris bis zu diesem Abend genau ein Name, und der dazugehörige Mensch hatte in Socken draußen gestanden.',
        'Er überlegt eine Woche. Was, wenn sie wirklich hineingeht? Was, wenn sie sieht, wie es bei ihm aussieht? Dann bringt er ihr den Schlüssel in einem Briefumschlag und bittet um ihren. Damit hat sie nicht gerechnet. Sie sieht ihn an, geht ins Zimmer und kommt mit einem zurück, an dem ein Fisch aus Kork hängt. Seither liegt bei jedem einer vom anderen. Benutzt hat ihn ein Jahr lang niemand. Ruhiger schläft man trotzdem.',
      ],
      sources: ['foundations'],
    },
    {
      id: 'fest',
      title: 'Das Fest, zu dem keiner kommt',
      paragraphs: [
        'Im Juni wollen die beiden ein Fest im Hof machen. Sie hängen einen Zettel auf: Samstag ab sechs, jeder bringt etwas mit. Um halb sieben sitzen sie allein an einem Tisch für zwanzig, mit zwei Salaten. Hinter den Fenstern stehen Leute, die sehen, dass niemand da ist. Ein Hof gehört allen, und darum fühlt sich keiner zuständig. Wer ihn als Erster betritt, steht auf einer Bühne, und die meisten Menschen sitzen lieber im Publikum.',
        'Da trägt Frau Nowak den Tisch vor die Kellertür, hinter der die Fahrräder stehen. Dort muss jeder vorbei. Der Erste will nur sein Rad holen und nimmt eine Gurke. Die Nächste sucht ihren Sohn, der schon unter dem Tisch sitzt. Gemeinsame Räume brauchen eine Stelle, an der man stehen bleiben kann, ohne es vorgehabt zu haben. Um neun sind es siebzehn Leute und sechs Salate, und jemand aus dem fünften Stock spielt Mundharmonika, leider gern.',
      ],
      sources: ['design'],
    },
    {
      id: 'naehe',
      title: 'Wie viel Nähe ein Haus verträgt',
      paragraphs: [
        'Nach dem Fest grüßt man einander mit Namen, und das hat Folgen. Eine Nachbarin klingelt nun jeden Abend bei Idris, um zu erzählen. Er mag sie, und er macht das Licht aus, wenn er sie auf der Treppe hört. So sitzt er im Dunkeln in seiner eigenen Wohnung und atmet flach, wegen eines netten Menschen. Eine Grenze, die nichts mehr aufhält, ist keine. Aber wie sagt man das jemandem, der Kuchen dabeihat?',
        'Frau Nowak weiß Rat, sie ist einundachtzig und hat schon viele Treppenhäuser gehabt. Auf ihrem Fensterbrett im Flur steht ein Blumentopf. Steht er links, ist sie zu sprechen, steht er rechts, dann nicht. Drei im Haus haben das übernommen, einer mit einer Ente aus Holz. Keiner muss lügen, und keiner sitzt im Dunkeln. Auch die Nachbarin hat jetzt einen Topf. Er steht immer links. Manchmal bleibt Idris seinetwegen stehen.',
      ],
      sources: ['design', 'foundations'],
    },
    {
      id: 'adresse',
      title: 'Was auf keinem Schild steht',
      paragraphs: [
        'Im zweiten Winter hört Idris unter sich kein Fenster. Es ist neun, sonst ist es um acht. Er klingelt, wartet, klingelt noch einmal und holt den Schlüssel mit dem Fisch. Frau Nowak liegt im Bett, hat Fieber und schimpft, weil er schon wieder keine Schuhe anhat. Er ruft die Ärztin an und kocht Tee, wofür er elf Schranktüren öffnen muss, denn ihre Küche folgt einer anderen Weltordnung. Das Fenster macht er auch auf. Es war ja Zeit.',
        '„Ihrem Vorgänger hätte ich keinen gegeben“, sagt sie, als sie wieder sitzen kann. Der habe gern in fremde Schränke gesehen. Und die Frau im vierten Stock wolle bis heute keinen Schlüssel von niemandem, das sei ihr gutes Recht. Man schulde einander in so einem Haus nichts als ein wenig Rücksicht. Alles Übrige sei Glück. Unten an der Tür steht immer noch bloß „Nowak“, in denselben fünf Buchstaben. Idris liest sie jetzt mit einer Stimme dazu.',
      ],
    },
  ],
  questions: [
    'Von wem in deinem Haus kennst du die Schritte, aber nicht den Vornamen?',
    'Bei wem würdest du klingeln, wenn du jetzt in Socken vor der Tür stündest?',
    'Woran könnten andere erkennen, ob du gerade Besuch möchtest oder lieber keinen?',
  ],
  sources: [DESIGN, FOUNDATIONS],
};
