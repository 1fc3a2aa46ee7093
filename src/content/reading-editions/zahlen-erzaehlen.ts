/*
 * Supplies the text of an article on reading a number critically, using a satisfaction poster in a
 * waiting room. Four questions are put to the poster one after another, and each leaves its claim
 * smaller. The same four are then put to a short notice about overlooked allergies, which grows
 * weightier instead, and the last section shows what happens once the number becomes a target. The
 * questions are spread over three sections, so moving or cutting one breaks the count the text
 * announces. Both manuscripts are cited by id, one for the questions, the other for the people
 * missing from the survey and for the target.
 */
import { APPLICATIONS, MEANING } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The poster's figure has to agree with the survey behind it. Of 200 people 50 answered and 40 of
 * them were satisfied, which is eight of ten. For the 150 who did not answer the text gives both
 * extremes: all satisfied makes 190 of 200, or nineteen of twenty, and none makes 40 of 200, or
 * one of five. The fourth section relies on the same forty people. The year before had nine of
 * ten, so eight is a fall. When nine is reached again, the waiting list has grown from 31 to 40,
 * which shows that the number rose without the practice improving.
 */
export const EDITION: EditionText = {
  id: 'zahlen-erzaehlen',
  topic: 'numbers',
  world: 'politics',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Bedeutung“, Abschnitt 4, und „Ruv · Anwendungen“, Abschnitt 8. Aus dem ersten stammen die vier Fragen an eine Zahl, aus dem zweiten die Umfrage, in der viele fehlen, und die Zahl, die zum Ziel wird. Neu sind die Praxis, das Plakat, die Warteliste und sämtliche Ergebnisse, die dort hängen.',
  changes: [
    'Bäckerei und Kleingartenverein sind in ein einziges Wartezimmer gezogen.',
    'Jede der vier Fragen bekommt hier eine Antwort. Im Manuskript stehen sie meist für sich.',
    'Das Freibier wurde durch Bonbons ersetzt, was am Ergebnis nichts ändert.',
  ],
  sections: [
    {
      id: 'plakat',
      title: 'Acht von zehn sind zufrieden',
      paragraphs: [
        'Im Wartezimmer einer erfundenen Praxis hängt ein Plakat: „Acht von zehn Patienten sind mit uns zufrieden.“ Darunter lächeln acht gezeichnete Gesichter, zwei schauen geradeaus. Man liest es, weil man warten muss. Nach zehn Minuten beginnt man sich zu fragen, wo die zwei wohl sitzen. Nach zwanzig sitzt man selbst dort. Die Zahl hat sich in der ganzen Zeit nicht verändert. Sie hängt ruhig da und sagt nichts weiter.',
        'Zahlen wirken, als hätte sie niemand gesagt. Sie haben keinen Tonfall, keine Hände und nie schlechte Laune. Darum vergisst man, sie etwas zu fragen, obwohl sie recht gesprächig sind, sobald einer anfängt. Vier Fragen genügen, und ein Wartezimmer ist ein guter Ort dafür. Man hat Zeit und ein Plakat. Von den acht Gesichtern wird am Ende keines verschwunden sein. Man weiß dann bloß, wohin sie schauen.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'womit',
      title: 'Zufrieden womit eigentlich',
      paragraphs: [
        'Die erste Frage heißt: Wovon? Auf dem Bogen, den die Praxis verteilt hat, stand: „War man am Empfang freundlich zu Ihnen?“ Acht von zehn haben Ja gesagt, das ist schön. Auf dem Plakat ist daraus „mit uns“ geworden. Zwischen dem Empfang und „uns“ liegen aber ein Wartezimmer, eine Behandlung und eine Rechnung, und nach denen hat keiner gefragt. Die Zahl stimmt also. Sie ist nur in eine größere Wohnung gezogen.',
        'Die zweite Frage heißt: Verglichen womit? Im Jahr davor waren es neun von zehn. Das steht nicht da, und man versteht, warum. Wären es damals sechs gewesen, hinge es in Rot über der Tür. Acht kann ein Aufstieg sein oder ein Absturz, auf dem Plakat sieht beides gleich aus. Eine Zahl für sich allein ist wie eine Stufe ohne Treppe. Man steht darauf und weiß nicht, ob es hinauf- oder hinuntergeht.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'wer',
      title: 'Wer gefragt wurde und wann',
      paragraphs: [
        'Die dritte Frage: Wer hat gezählt, und wann? Der Bogen lag am Ausgang neben einer Schale mit Bonbons. Von zweihundert Leuten haben ihn fünfzig ausgefüllt, und vierzig davon waren zufrieden. Das sind acht von zehn, ganz richtig. Von den anderen hundertfünfzig weiß man nichts. Hatten sie es nur eilig und waren alle zufrieden, dann wären es neunzehn von zwanzig. War keiner von ihnen zufrieden, dann ist es einer von fünf.',
        'Wer es nicht einmal bis zum Ausgang schafft, kommt erst recht nicht vor. Auf der Warteliste von Dr. Färber stehen einunddreißig Menschen, der letzte hat einen Termin in vier Monaten. Keiner von ihnen war je bei den Bonbons. Hätte man sie gefragt, dann sähe das Plakat anders aus, und vermutlich hinge es nicht hier. In fast jeder Umfrage fehlen die, denen schon vorher etwas dazwischenkam. Man erkennt sie daran, dass sie nichts sagen.',
      ],
      sources: ['applications'],
    },
    {
      id: 'handeln',
      title: 'Eine Zahl, die lauter wird',
      paragraphs: [
        'Die vierte Frage lautet: Was müsste ich wissen, um etwas anders zu machen? Fällt einem nichts ein, dann war die Zahl Schmuck. Ob acht oder neun von zehn die Begrüßung mögen, ändert hier niemandem den Nachmittag. Nach vier Fragen ist das Plakat ziemlich leise geworden. Es behauptet nur noch, dass vierzig Leute den Empfang freundlich fanden. Das ist wenig, und es ist sogar erfreulich, vor allem für den Empfang.',
        'Neben der Tür hängt noch ein Blatt, klein gedruckt und ohne Gesichter: „Im letzten Jahr haben wir bei drei Patienten eine Allergie übersehen.“ Wovon? Von den Patienten dieser Praxis. Verglichen womit? Mit null. Wer hat gezählt? Die Praxis selbst, gegen ihren Vorteil. Was wäre zu tun? Die eigene Allergie heute von sich aus erwähnen. Keine der vier Fragen macht diese Drei kleiner. Sie wird mit jeder lauter.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'ziel',
      title: 'Wenn die Zahl zum Ziel wird',
      paragraphs: [
        'Im nächsten Jahr möchte die Praxis neun von zehn. Es gibt bessere Bonbons. Den Bogen bekommen nur noch Leute, die beim Hinausgehen lächeln. Angeordnet hat das niemand, es ergibt sich so. Am Ende sind es neun von zehn, und auf der Warteliste stehen vierzig. Sobald eine Zahl zum Ziel wird, arbeitet man an der Zahl. Sie misst danach, wie sehr sich jemand um sie bemüht hat. Auch das ist eine Auskunft, sie steht nur auf keinem Plakat.',
        'Es wäre falsch, deshalb allen Zahlen zu misstrauen. Ohne sie wüsste niemand von den drei Allergien. Man kann ihnen begegnen wie jemandem, der im Zug gegenübersitzt, also freundlich, und erst einmal fragen, woher er kommt. Im Wartezimmer geht jetzt die Tür auf, und ein Name wird gerufen, nach dreiundfünfzig Minuten. Diese Zahl hat keiner erhoben. Man nimmt sie trotzdem mit hinaus, dazu ein Bonbon, und unterschreibt: freundlich.',
      ],
      sources: ['applications'],
    },
  ],
  questions: [
    'Welche Zahl hast du diese Woche geglaubt, ohne zu wissen, wer gezählt hat?',
    'Wer fehlte in der letzten Umfrage, an der du selbst teilgenommen hast, und warum?',
    'Welche Zahl in deinem Leben ist zum Ziel geworden und misst nun etwas anderes?',
  ],
  sources: [MEANING, APPLICATIONS],
};
