import { FOUNDATIONS, MEANING } from './manuscripts';
import type { EditionText } from './reading-edition';

export const EDITION: EditionText = {
  id: 'zuhoeren-antwort',
  topic: 'conversation',
  world: 'society',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Bedeutung“, Abschnitt 5, und „Ruv · Grundlagen“, Abschnitt 2. Aus dem ersten stammen die drei Atemzüge und der Gedanke, dass noch Platz ist, aus dem zweiten der Unterschied zwischen Nebeneinander und Beziehung. Neu sind Renate, Joscha, die Küche und die Einteilung in drei Arten.',
  changes: [
    'Das Schwarze Brett und der Funkverkehr sind entfallen, übrig ist nur das Gespräch.',
    'Was im Manuskript ein einziger Absatz war, dauert hier einen ganzen Abend.',
    'Ein Hinweis nennt Fälle, in denen Schweigen die falsche Antwort ist.',
  ],
  sections: [
    {
      id: 'kueche',
      title: 'In der Küche ist noch Licht',
      paragraphs: [
        'Joscha kommt um halb elf, ohne angerufen zu haben. Renate stellt einen zweiten Teller hin und fragt nicht. Er isst im Stehen, dann im Sitzen. Dann sagt er: „Ich glaube, ich höre da auf.“ Gemeint ist die Ausbildung, zwei Jahre sind um, eines fehlt. Der Kühlschrank brummt. Renate ist seine Mutter, beide sind erfunden, und trotzdem weiß jeder, was jetzt geschieht. Sie wird etwas sagen. Sie hat schon eingeatmet.',
        'Zuhören kann man auf verschiedene Arten, und sie unterscheiden sich darin, was man währenddessen im Kopf tut. Die einen suchen nach einem Werkzeug. Die anderen suchen in ihrem eigenen Leben nach etwas Ähnlichem. Von außen sieht beides gleich aus, der Blick ist freundlich, der Kopf nickt. Der andere merkt es doch, auch wenn er nicht sagen könnte, woran. Vielleicht an der Geschwindigkeit, mit der die Antwort kommt.',
      ],
    },
    {
      id: 'werkzeug',
      title: 'Die erste Art sucht ein Werkzeug',
      paragraphs: [
        '„Hast du mit dem Meister geredet?“, fragt Renate. Es ist ein guter Vorschlag. Joscha sagt, ja. Ob er die Abteilung wechseln könne? Nein. Ob er nicht das eine Jahr noch? In drei Minuten hat sie sieben Lösungen auf den Tisch gelegt, und er hat sieben Gründe dagegen gefunden. Jetzt verteidigt er seinen Entschluss. Dabei war es noch gar keiner. Es war ein Satz, der mit „Ich glaube“ anfing, und nach jeder Lösung glaubt er es fester.',
        'Ein Rat erklärt die Sache für verstanden. Manchmal ist sie es ja, und wer wissen will, wie man einen Abfluss abdichtet, möchte kein Schweigen. Aber Joscha hat nichts gefragt. Er hat etwas auf den Tisch gelegt, um es einmal außerhalb von sich zu sehen, und bekam es sofort repariert zurück. Wer gleich antwortet, beendet einen Satz, der noch unterwegs war. Renate merkt es, als er auf die Uhr sieht. Sie schneidet Brot, das keiner isst.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'spiegel',
      title: 'Die zweite Art erzählt von sich',
      paragraphs: [
        '„Bei mir war das damals genauso“, sagt sie dann. Sie erzählt von der Druckerei, von der Chefin, die niemals blinzelte, und wie sie nach zwei Jahren alles hinwerfen wollte. Es ist eine gute Geschichte, er kennt sie. Sie soll heißen: Du bist nicht allein. Ankommen kann auch: Jetzt bin ich dran. Nach fünf Minuten tröstet Joscha seine Mutter wegen einer Druckerei, die es seit dreißig Jahren nicht mehr gibt.',
        'Zwei Erlebnisse können einander ähnlich sehen und trotzdem nur nebeneinanderstehen, wie zwei Dinge im selben Regal. Eine Beziehung wird erst daraus, wenn jemand sie herstellt, und heute Abend könnte das nur Joscha. Vielleicht fragt er in einer Woche, wie es bei ihr gewesen ist. Dann kommt die Druckerei zu ihrem Recht. Renate hört mitten im Satz auf. Es fällt ihr schwer, denn als Nächstes käme die Stelle, an der alle lachen.',
      ],
      sources: ['foundations'],
    },
    {
      id: 'warten',
      title: 'Die dritte Art lässt Platz',
      paragraphs: [
        'Sie sagt nichts. Drei Atemzüge sind in einer Küche eine lange Zeit. Man hört den Kühlschrank, dann hört auch der auf. Joscha dreht seine Gabel um. „Es ist gar nicht die Arbeit“, sagt er. Renate sagt: „Hm.“ Im Wörterbuch steht das nicht, aber es bedeutet: Es ist noch Platz. Und dann kommt es, langsam und mit Pausen, in denen man gut hätte Brot schneiden können. Er isst dort mittags allein. Seit zwei Jahren. Warum, weiß er selbst nicht.',
        'Für diesen Satz gibt es keine Abteilung, in die man wechseln könnte. Renate hat keine Lösung und sucht keine. Sie sagt: „Zwei Jahre.“ Mehr braucht es offenbar nicht, denn er nickt und isst jetzt doch das Brot. Von den drei Arten ist diese die einzige, für die man nichts können muss, und sie genügt fast immer, jedenfalls bis zum nächsten Morgen. Aushalten muss man sie. Dafür ist ein Tisch gut, an dem man sich festhalten kann.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'morgen',
      title: 'Was am Morgen davon übrig ist',
      paragraphs: [
        'Gelöst ist nichts. Joscha schläft auf dem Sofa, das zu kurz ist, und fährt um sechs. Ob er weitermacht, weiß er nicht. In der Woche darauf setzt er sich mittags zu einem, der ebenfalls allein isst, und es stellt sich heraus, dass der gern allein isst. Er sagt es aber freundlich und empfiehlt ihm den Tisch am Fenster. An dieser Stelle wünscht man sich eine Wendung. Das war sie. An dem Tisch sitzen vier, und einer rückt.',
        'Schweigen hilft nicht immer. Am Telefon klingt es wie eine schlechte Leitung, und wenn es brennt, soll niemand drei Atemzüge warten müssen. Manche schweigen auch, um zu strafen. Unterscheiden kann man es leicht, denn nur beim Zuhören rückt der Stuhl näher. Am Sonntag ruft Joscha an. „Wie war das eigentlich bei dir, mit der Druckerei?“ Renate holt tief Luft. Dann sagt sie: „Erzähl erst du. Wer sitzt noch an dem Tisch?“',
      ],
    },
  ],
  questions: [
    'Wem hast du zuletzt eine Lösung gegeben, die gar nicht bestellt gewesen war?',
    'Wie lange kannst du schweigen, ohne dass es für den anderen unfreundlich wird?',
    'Welche deiner Geschichten erzählst du, wenn eigentlich jemand anders dran wäre?',
  ],
  sources: [MEANING, FOUNDATIONS],
};
