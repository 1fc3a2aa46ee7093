/*
 * Supplies the text of an article on repairing things, told through a toaster that lacks one small
 * screw. It names six steps between a broken device and a working one, counts how many devices
 * survive them, and then follows the toaster through the opening of its case and the search for a
 * part to the question whether the evening was worth it. The steps listed in the first section are
 * the basis for the count in the second and for a closing question. The section on the case is the
 * only one that cites the design manuscript; the other four cite the applications.
 */
import { APPLICATIONS, DESIGN } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The count takes nine tenths at each of six steps, rounded to whole devices: 100, 90, 81, 73, 66,
 * 59, 53. If two steps are certain, only four losses remain, and 0.9 to the fourth power gives 66
 * of 100. Changing the rate or the number of steps therefore changes both results, the list on the
 * wall, the heading and the reader's question. The tally of failures must add up to its forty
 * devices: 19 for the part, 8 broken on opening, 7 beyond repair and 6 not collected. The clock
 * radio's screw returns at the end, where its large head makes the lever stick.
 */
export const EDITION: EditionText = {
  id: 'warum-reparieren',
  topic: 'repair',
  world: 'technology',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Anwendungen“, Abschnitt 6, und „Ruv · Gestaltung“, Abschnitt 2. Aus dem ersten stammen die sechs Schritte und ihre Rechnung, aus dem zweiten der dreieckige Schlüssel und die Frage, was ein Gehäuse sagt. Neu sind Boris, Adaeze, der Saal am Donnerstag und die Strichliste.',
  changes: [
    'An die Stelle des Druckers aus dem einen Manuskript trat der Toaster aus dem anderen.',
    'Die Rechnung steht nicht als Produkt da, sie zählt hundert Geräte Schritt für Schritt ab.',
    'Ein Absatz sagt, was man lieber nicht selbst repariert. Er fehlt in beiden Vorlagen.',
  ],
  sections: [
    {
      id: 'schraube',
      title: 'Eine Schraube von acht Millimetern',
      paragraphs: [
        'Der Toaster von Boris hält das Brot nicht mehr unten. Man drückt den Hebel, er kommt sofort wieder herauf, und das Brot sieht einen an. Boris stellt das Gerät neben den Mülleimer, nicht hinein, denn sie haben neun Jahre lang zusammen gefrühstückt. Ein neues kostet 29 Euro. Was er nicht weiß: Am Hebel fehlt eine Schraube von acht Millimetern, die vier Cent wert ist. Vermutlich ist sie beim Ausleeren mit den Krümeln gegangen.',
        'Boris weiß nur: kaputt. Zwischen diesem Wort und der Schraube liegen mehrere Schritte, und über jeden kann man stolpern. Adaeze, die donnerstags in einem Gemeindesaal mit anderen Leuten Geräte aufschraubt, hat sie an die Wand geschrieben. Man muss den Fehler finden, das Gerät öffnen, das Teil benennen, es besorgen, es einsetzen und alles wieder schließen. Der Saal ist ausgedacht, mitsamt allen, die darin schrauben.',
      ],
      sources: ['applications'],
    },
    {
      id: 'schritte',
      title: 'Sechs Schritte bis zum Toast',
      paragraphs: [
        'Kein einzelner davon ist schwer. Angenommen, jeder gelingt einem Laien in neun von zehn Fällen. Dann müsste doch fast jede Reparatur gelingen? Von hundert Geräten sind nach dem ersten Schritt noch neunzig im Rennen, nach dem zweiten einundachtzig, dann dreiundsiebzig, sechsundsechzig, neunundfünfzig, und am Ende laufen dreiundfünfzig. Fast die Hälfte ist unterwegs geblieben, obwohl niemand etwas Schwieriges tun musste.',
        'Hinterher sucht man nach dem einen Grund und findet keinen. Für Adaeze folgt daraus etwas Praktisches. Sie muss nicht jeden Schritt ein wenig leichter machen, es genügt, wenn sie zwei davon ganz übernimmt. Sind Fehlersuche und Öffnen sicher, dann laufen von hundert Geräten am Ende sechsundsechzig. Deshalb sitzt am Eingang des Saals ein früherer Klavierstimmer, der zuhört, klopft und sagt, was es ist. Er irrt sich selten.',
      ],
      sources: ['applications'],
    },
    {
      id: 'gehaeuse',
      title: 'Ein Gehäuse, das nicht will',
      paragraphs: [
        'Unten ist der Toaster mit drei Schrauben verschlossen, in deren Köpfe nur ein dreieckiger Schlüssel passt. So etwas hat niemand in der Schublade. Das Gerät sagt damit: Lass mich zu. Es hat auch einen Grund, denn innen ist Strom, solange der Stecker steckt. Für einen lockeren Hebel hätte es trotzdem eine Klappe getan. Irgendjemand hat beim Entwerfen mit wenigen Millimetern entschieden, dass neun Jahre genug sind.',
        'Adaeze hat den Schlüssel. Sie hat eine ganze Rolle voller Schlüssel, die es nicht zu kaufen geben soll, und alle hat sie gekauft. Der Boden geht ab. Boris sieht zum ersten Mal in seinen Toaster und ist gerührt, wie wenig darin ist: zwei Federn, ein Magnet, Draht auf einer Platte und ein Loch, in dem offensichtlich eine Schraube fehlt. Ein Kind hätte es gesehen. Man hätte nur jemanden hineinsehen lassen müssen.',
      ],
      sources: ['design'],
    },
    {
      id: 'teil',
      title: 'Woran es meistens hängt',
      paragraphs: [
        'Jetzt kommt der Schritt, an dem hier die meisten scheitern. Adaeze führt darüber eine Strichliste. Von den letzten vierzig Geräten, die nicht wieder liefen, lag es bei neunzehn am Ersatzteil: Es war nicht zu bekommen, kostete mehr als das Gerät, oder keiner wusste, wie es heißt. Acht gingen beim Öffnen entzwei, sieben waren wirklich am Ende, und sechs wurden nie abgeholt. Auf die letzten ist sie am wenigsten gut zu sprechen.',
        'Gegen das fehlende Teil hilft eine Kiste. Darin liegt, was an den hoffnungslosen Geräten noch gut war: Federn, Knöpfe, Kabel, Füße aus Gummi und ungefähr elfhundert Schrauben. Boris sucht zwanzig Minuten. Eine ist zu lang, eine zu dick, dann greift eine. Sie stammt aus einem Radiowecker. Von außen hätte man die beiden nicht für verwandt gehalten. Dass Geräte einander innen ähnlicher sind, merkt man erst beim Wühlen.',
      ],
      sources: ['applications'],
    },
    {
      id: 'rechnung',
      title: 'Ob es sich gelohnt hat',
      paragraphs: [
        'Boris hat einen Abend gebraucht. Wer den zum Stundenlohn rechnet, hätte zwei Toaster dafür bekommen. Nach dieser Rechnung soll man freilich auch nicht kochen, nicht singen und mit niemandem reden, der gerade einen Staubsauger zerlegt. Außerdem weiß Boris jetzt, wie ein Toaster geht, und beim nächsten fängt er nicht mehr bei neun von zehn an. Gelernt hätte er das übrigens auch, wenn ihm die Schraube zuletzt ins Spülbecken gefallen wäre.',
        'Man muss nicht alles retten. Ein Kühlschrank, der doppelt so viel Strom braucht wie ein neuer, darf gehen, und an ein Netzteil mit Brandspuren gehört jemand, der es gelernt hat. Dazwischen bleibt viel übrig. Boris toastet wieder. Der Hebel klemmt ein wenig, weil die Schraube aus dem Radiowecker einen zu großen Kopf hat. Er könnte das richten lassen. Er drückt lieber mit dem Daumen nach und denkt dabei an Donnerstag.',
      ],
      sources: ['applications'],
    },
  ],
  questions: [
    'Welches Gerät steht bei dir seit Monaten neben dem Mülleimer, aber nicht darin?',
    'Wann hast du zuletzt in etwas hineingesehen, das du jeden Tag in der Hand hast?',
    'Welchen der sechs Schritte könntest du für jemand anderen ganz übernehmen?',
  ],
  sources: [APPLICATIONS, DESIGN],
};
