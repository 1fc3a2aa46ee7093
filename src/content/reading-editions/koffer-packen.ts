/*
 * Holds one German reading text about what people really pack for, as plain data without logic.
 * The same suitcase is packed on three days, each time against a different worry, and the last
 * section lays the three lists side by side, so the sections build on each other in array order.
 * index.ts turns the object into a full reading edition by adding the headings of the library
 * volume with the same key. Both sources are shared objects from manuscripts.ts: the first three
 * sections rest on 'foundations', the fourth on 'applications', and the last names none because it
 * only draws the story together.
 */
import { APPLICATIONS, FOUNDATIONS } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The final suitcase collects what the earlier days left over: the toothbrush from every list, one
 * pullover from Monday and the nuts from Wednesday. Dropping one of these earlier leaves the last
 * section without its origin. The journey adds up as well: two days by train and one by ship make
 * the three days after which the door opens. The closing line about the sister's jacket depends on
 * 'wetter', where the jacket stays at home because she could lend one. The eleven years apart
 * appear in 'koffer' and again in 'blicke', so both must change together.
 */
export const EDITION: EditionText = {
  id: 'koffer-packen',
  topic: 'travel',
  world: 'society',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Grundlagen“, Abschnitt 1, und „Ruv · Anwendungen“, Abschnitt 7. Aus dem ersten stammt das Weglassen als Probe, aus dem zweiten der Gedanke, dass man an Umwegen die Kosten leichter sieht als den Gewinn. Neu sind Lorena, ihre Schwester, die drei Sorgen und der Inhalt des Koffers.',
  changes: [
    'Das zerlegte Spinnrad aus dem Museum ist einer Zahnbürste gewichen, an der sich dieselbe Probe machen lässt.',
    'Gestoppte Schulwege kommen nicht mehr vor. Geblieben ist, was man auf Umwegen bekommt.',
    'Aus einer Begriffsklärung wurde eine Erzählung, die an drei Tagen dasselbe versucht.',
  ],
  sections: [
    {
      id: 'koffer',
      title: 'Ein kleiner Koffer auf dem Bett',
      paragraphs: [
        'Der Koffer ist fünfundfünfzig Zentimeter hoch, und eine Rolle eiert. Lorena fährt zu ihrer Schwester, zwei Tage mit dem Zug und einen mit dem Schiff. Die beiden haben einander elf Jahre lang nicht gesehen. Das alles ist ausgedacht, damit der Koffer etwas zu tun bekommt. Neben ihm liegt ein Blatt für die Liste. Oben steht „Zahnbürste“. Damit fängt jede Liste an, denn darüber muss man nicht nachdenken.',
        'Beim zweiten Wort wird es schwierig. Was gehört hinein? Eine gute Probe ist das Weglassen: Man denkt sich ein Ding fort und sieht nach, ob etwas fehlt. Ohne Zahnbürste fehlt etwas. Ohne den dritten Pullover fehlt etwas, falls es kalt wird. An diesem „falls“ hängt der ganze Koffer. Er ist klein, und Fälle gibt es viele. Es kommt also darauf an, welchen man gerade im Kopf hat, wenn man vor dem offenen Schrank steht.',
      ],
      sources: ['foundations'],
    },
    {
      id: 'wetter',
      title: 'Gepackt gegen die Kälte',
      paragraphs: [
        'Am Montag hat Lorena die Sorge, dass sie friert. Auf dem Bett liegen drei Pullover, zwei Paar Wollsocken, Mütze, Schal, Handschuhe und die Jacke, die allein den halben Koffer füllt. Es geht gerade so zu. Im Wetterbericht stehen einundzwanzig Grad. Aber man weiß ja nie. Mit diesem Satz kann man alles einpacken, was man besitzt. Gegen ihn hilft kein Wetterbericht, höchstens ein noch kleinerer Koffer.',
        'Sie nimmt jedes Stück in die Hand und fragt, was geschähe, wenn es daheim bliebe. Bei der Mütze: kalte Ohren. Bei der Jacke: Dann würde ihr die Schwester eine leihen. Bei diesem Gedanken hält Lorena an. Sie fährt zu jemandem, der dort wohnt, mit Schränken, Decken und einem Herd, und sie packt wie für einen Berg, auf dem niemand ist. Am Abend liegt alles wieder im Schrank, bis auf einen Pullover.',
      ],
      sources: ['foundations'],
    },
    {
      id: 'blicke',
      title: 'Gepackt für fremde Blicke',
      paragraphs: [
        'Am Dienstag ist es eine andere Sorge: Wie sehe ich aus? Nun liegen da die gute Hose, zwei Blusen, eine Kette und Schuhe, in denen man nicht gehen kann. Der Pullover muss weichen. Wieder ist der Koffer voll, und außer der Zahnbürste ist von gestern kein Stück darin. Das Ziel ist dasselbe, die Tage sind es auch. Man könnte meinen, hier verreisten zwei verschiedene Frauen, die sich im Abteil wenig zu sagen hätten.',
        'Für wen ist die Kette? Auf dem Schiff sieht sie keiner, im Zug schläft man. Bleibt die Schwester. Lorena probiert die Bluse an und sieht darin aus wie jemand, dem es seit elf Jahren ausgezeichnet geht. Das ist wohl der Zweck. Ob etwas dazugehört, entscheidet nie das Ding allein, es kommt darauf an, wofür man zählt. Für einen Auftritt gehörte die Kette dazu. Sie nimmt die blaue Bluse, die am Ellbogen dünn ist.',
      ],
      sources: ['foundations'],
    },
    {
      id: 'panne',
      title: 'Gepackt gegen jede Panne',
      paragraphs: [
        'Am Mittwoch fürchtet sie, dass etwas schiefgeht. Sie packt Pflaster ein, Nähzeug, eine Taschenlampe, drei Ladekabel, Tabletten gegen Übelkeit und Tabletten gegen die Folgen der ersten Tabletten. Dazu kommen zwei dicke Bücher, falls der Anschluss nicht wartet, und ein Beutel Nüsse, falls er sehr lange nicht wartet. Zur Probe trägt sie den Koffer in den Hof. Auf der Treppe muss sie zweimal absetzen, und unten springt die Rolle ab.',
        'Vorsorge hat auch ein Gewicht. Wer schwer trägt, wartet auf den Aufzug, verpasst den Zug und braucht dann wirklich die Nüsse. Gegen elf Pannen hat sie vorgesorgt, jede davon unwahrscheinlich, und eine zwölfte damit ziemlich sicher gemacht. Was ein Umweg kostet, sieht man eben gleich. Dass man auf ihm jemanden trifft, der ein Pflaster hat, sieht man erst hinterher. Sie behält die Nüsse und klebt die Rolle an.',
      ],
      sources: ['applications'],
    },
    {
      id: 'liste',
      title: 'Wovon die Liste handelt',
      paragraphs: [
        'Am Donnerstag liegen drei Listen nebeneinander. In allen steht die Zahnbürste, sonst stimmt fast nichts überein. Keine handelt von der Reise. Die erste handelt von der Kälte, die zweite von den Blicken, die dritte vom Scheitern, und Lorena kennt alle drei, nur nicht vom Verreisen. Sie nimmt ein neues Blatt und schreibt zuerst auf, was darunterliegt: „Was sage ich, wenn sie die Tür aufmacht?“ Dafür hat der Koffer kein Fach.',
        'Danach ist in zehn Minuten gepackt: Zahnbürste, Wäsche, ein Pullover, ein Buch, die Nüsse. Oben bleibt Platz, und da hinein legt sie ein Foto von zwei Mädchen auf einem Garagendach. Es gibt auch Reisen, vor denen man keine Angst hat. Für die nimmt man einfach irgendetwas mit, und es ist meistens das Richtige. Drei Tage später geht die Tür auf. Lorena sagt: „Mir ist kalt.“ Ihre Schwester hat eine Jacke.',
      ],
    },
  ],
  questions: [
    'Gegen welche Sorge packst du, wenn du vor deinem offenen Koffer stehst?',
    'Was hast du auf jede Reise mitgenommen und noch auf keiner einzigen gebraucht?',
    'Was würdest du einpacken, wenn du sicher wärst, dass dort alles Nötige da ist?',
  ],
  sources: [FOUNDATIONS, APPLICATIONS],
};
