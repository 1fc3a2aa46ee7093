/*
 * Supplies the text of an article on sharing, which shows that dividing a thing, its time or its
 * cost are different sums. A cargo bike owned by six families carries the argument from purchase
 * to use to the yearly bill, and a tent in the middle gives the case where dividing by hours
 * fails, because both owners want the same nights. The last section turns to what sharing adds and
 * what is better kept. One manuscript backs the bike sections and the other only the tent, so the
 * tent section is the single place that keeps the second source cited.
 */
import { APPLICATIONS, FOUNDATIONS } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The sums build on each other, so change them together. 4800 euros over six families is 800 each.
 * Fourteen hours on seven days are 98, a good 16 per family; with 26 hours ridden, 72 stay idle.
 * The bill of 180 euros is 30 each when split evenly, but 3 and 63 for two of them by hours. Under
 * the agreed mix half the bill, 90, is split evenly at 15 each and the rest by hours: the same
 * shares would give 16.50 and 46.50, before an hour is struck off for oiling. The four Saturday
 * families are also all accounted for: one, two and one.
 */
export const EDITION: EditionText = {
  id: 'teilen-statt-halbieren',
  topic: 'sharing',
  world: 'society',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Anwendungen“, Abschnitt 5, und „Ruv · Grundlagen“, Abschnitt 2. Aus dem ersten kommen der Maßstab, den man vorher wählt, und das Teilen nach Zeit, aus dem zweiten die Beziehung, die an keinem Ding allein zu finden ist. Neu sind das Lastenrad, das Zelt und alle Beträge.',
  changes: [
    'Der Rasenmäher von zwei Parzellen wurde zu einem Lastenrad für sechs Familien.',
    'Statt einzelner Betriebsstunden wird eine ganze Woche verteilt, damit man auch die leeren Stunden sieht.',
    'Der letzte Abschnitt nennt Dinge, die man besser nicht teilt. Im Manuskript fehlen sie.',
  ],
  sections: [
    {
      id: 'lastenrad',
      title: 'Sechs Familien, ein Lastenrad',
      paragraphs: [
        'Ein Lastenrad kostet 4800 Euro. Sechs Familien in einem erfundenen Hof haben es gemeinsam gekauft, jede für 800. Danach stand es im Durchgang, und Quirin sah es an und rechnete. Ihm gehörte jetzt ein Sechstel: ein Pedal, ein Stück Lenker, vielleicht die Klingel. Noemi aus dem Vorderhaus lachte. Mit einem Sechstel Rad komme man nirgendwohin. Mit einem ganzen schon, nur eben nicht immer. Es hänge davon ab, was man durch sechs teilt.',
        'Sie teilte die Woche. Von sieben Uhr früh bis neun Uhr abends sind es vierzehn Stunden, an sieben Tagen achtundneunzig. Durch sechs macht das gut sechzehn für jede Familie. Quirin überlegte, wann er zuletzt sechzehn Stunden in einer Woche auf einem Lastenrad gesessen hatte, und kam auf keine. So viel wollte er gar nicht. Das Rad war beim Teilen nicht kleiner geworden. Es war größer, als einer von ihnen allein brauchen konnte.',
      ],
      sources: ['applications'],
    },
    {
      id: 'stunden',
      title: 'Wer wann wirklich fährt',
      paragraphs: [
        'Vier Wochen lang trug jeder ein, wann er unterwegs war. Zusammen kamen sie auf sechsundzwanzig Stunden in der Woche. Zweiundsiebzig Stunden lang stand das Rad da und wurde nass. Trotzdem gab es jeden Samstag Streit, denn um zehn wollten vier Familien gleichzeitig zum Markt. An Rad fehlte es offenbar nicht. Es fehlte an Samstagvormittagen, und davon hat die Woche nur einen. Den vermehrt auch ein zweites Schloss nicht.',
        'Der Rest war leicht. Eine Familie stellte fest, dass der Markt am Mittwoch derselbe ist, nur mit weniger Leuten. Zwei fuhren von da an zusammen und nahmen eine Kiste für beide. Die vierte kommt jetzt um elf, wenn die Beeren billiger werden. So etwas sieht man erst, wenn die Stunden auf einem Blatt stehen. Solange jeder nur an seinen Anteil denkt, sind alle gleich, nämlich gleich knapp, auch die am Dienstag um halb drei.',
      ],
      sources: ['applications'],
    },
    {
      id: 'zelt',
      title: 'Ein Zelt und zwei Urlaube',
      paragraphs: [
        'Mit dem Zelt war es anders. Es gehörte Quirin und Noemi zusammen, und beide hatten in denselben zwei Augustwochen frei. Nach Stunden zu teilen half hier nicht, denn nachts um drei möchte jeder darin liegen. Quirin schlug vor, es zu verkaufen und das Geld zu halbieren. Dann hätten beide hundertzehn Euro gehabt und kein Dach. Gerecht wäre das gewesen, bis zum ersten Regen. Danach hätten sie wenigstens gleich nasse Schlafsäcke gehabt.',
        'Gelöst hat es etwas, das auf keiner Liste stand. Noemi fuhr zu ihrer Tante ans Meer, und die Tante hat einen Wohnwagen, in dem sonst der Hund schläft. Quirin bekam das Zelt, Noemi bekam seinen Gaskocher und der Hund einen Platz unter dem Vordach. Eine Beziehung ist an keinem der Dinge allein zu finden. Man musste das Zelt, die Tante und den August nebeneinanderlegen, um zu sehen, dass längst genug da war.',
      ],
      sources: ['foundations'],
    },
    {
      id: 'massstab',
      title: 'Gerecht ist nicht gleich viel',
      paragraphs: [
        'Im Herbst wurde abgerechnet. Ein Reifen, eine Kette und zwei Schläuche machten 180 Euro, durch sechs also 30. Eine alte Frau aus dem Hinterhaus, die zweimal mit dem Rad beim Arzt gewesen war, sollte damit so viel zahlen wie Quirin, der seine halbe Küche damit umgezogen hatte. Nach Stunden wären es für sie 3 Euro gewesen und für ihn 63. Das fand Quirin übertrieben. Er habe schließlich auch immer die Kette geölt.',
        'Es gibt keine Teilung, die von selbst gerecht ist. Jede folgt einem Maßstab, und wählen muss man ihn, bevor man weiß, wem er nützt. Der Hof einigte sich für das nächste Jahr: Die Hälfte zahlen alle gleich, weil das Rad für alle bereitsteht. Die andere Hälfte geht nach Stunden. Wer ölt, dem wird eine gestrichen. Genau ist das nicht. Es ist aber so einfach, dass niemand mehr Lust hatte, es nachzurechnen, und das gehört auch zum Frieden.',
      ],
      sources: ['applications'],
    },
    {
      id: 'uebrig',
      title: 'Was beim Teilen übrig bleibt',
      paragraphs: [
        'Manches wird dabei sogar mehr. Seit das Rad im Hof steht, weiß man, wer wann zum Markt fährt, und ruft einander aus dem Fenster zu, was fehlt. Ein Kind hat auf der Ladefläche Geburtstag gefeiert. Die alte Frau hat allen gezeigt, wie man einen Schlauch flickt. Sie hatte einmal eine Werkstatt, davon wusste keiner. Gekauft hatte das niemand, und in der Rechnung vom Herbst kommt es nicht vor. Es wäre auch schwer durch sechs zu teilen gewesen.',
        'Und manches sollte man behalten. Bei der Zahnbürste, dem Tagebuch und dem Stuhl, auf dem man immer sitzt, geht die Rechnung zwar auf, aber es fehlt hinterher etwas. Noemi zum Beispiel hat außer ihrem Sechstel noch ein eigenes Fahrrad, ein altes rotes mit einem Sattel, der nur ihr passt. Es steht neben dem Lastenrad und wird in keine Liste eingetragen. Quirin hat sie einmal gefragt, ob er es haben könne. Einmal.',
      ],
    },
  ],
  questions: [
    'Was besitzt du, das an den meisten Tagen der Woche unbenutzt in einer Ecke steht?',
    'Nach welchem Maßstab würdest du teilen, wenn du nicht wüsstest, welcher Teil dir zufällt?',
    'Was möchtest du auf keinen Fall teilen, und hast du es den anderen schon gesagt?',
  ],
  sources: [APPLICATIONS, FOUNDATIONS],
};
