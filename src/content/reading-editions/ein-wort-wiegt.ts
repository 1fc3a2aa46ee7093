/*
 * Supplies one German reading text, about a man who shortens a late apology letter in several
 * passes, as a data object without logic. Both entries of its source list are imported
 * manuscripts, cited by id in the three middle sections. Each of those sections quotes the letter
 * as it stands after a pass and asks what is now missing and what has become clearer. The versions
 * build on one another from the first quotation to the letter that is sent, so the quoted wording
 * is part of the argument and not just decoration.
 */
import { DESIGN, MEANING } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The quoted letters are counted in the text, so editing a quotation can make a number wrong. The
 * first version has 34 words. Striking the seven listed soft words, one of which occurs twice,
 * removes 8 and leaves 26. The shortest has 6, and the one sent has 16, a number that also stands
 * in the last section's title. Smaller remarks depend on spelling: "vergessen" has 9 letters and
 * "verpasst" 8, hence one letter more, and the two-word reply loses half when one word goes. A
 * translation would have to recount all of this.
 */
export const EDITION: EditionText = {
  id: 'ein-wort-wiegt',
  topic: 'language',
  world: 'education',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Bedeutung“, Abschnitt 2, und „Ruv · Gestaltung“, Abschnitt 7. Aus dem ersten stammen die Wörter, die jeden Fall zulassen, aus dem zweiten die letzte Frage der Prüfliste: was man weglassen könnte, ohne dass es jemand merkt. Neu sind Herr Tillmann, sein Freund und alle Fassungen des Briefes.',
  changes: [
    'Die Reinigung mit ihrem Zettel ist entfallen, gekürzt wird jetzt ein Brief.',
    'Von den zehn Fragen der Prüfliste wird nur die letzte gestellt, dafür an jedes einzelne Wort.',
    'Der Gedanke, dass auch ein weiches Wort Arbeit leisten kann, hat mehr Platz bekommen.',
  ],
  sections: [
    {
      id: 'brief',
      title: 'Ein Brief, der Umwege macht',
      paragraphs: [
        'Herr Tillmann hat den siebzigsten Geburtstag seines ältesten Freundes vergessen. Seit zwei Wochen schreibt er ihm einen Brief. „Lieber Georg, eigentlich wollte ich mich ja schon längst einmal melden, und irgendwie tut es mir sozusagen auch leid, dass ich deinen Geburtstag gewissermaßen verpasst habe. Vielleicht könnten wir uns bei Gelegenheit einmal sehen.“ Beide Männer sind erfunden. Den Brief kennt man.',
        'Er liest ihn noch einmal und findet nichts Falsches darin. Trotzdem gefällt er ihm nicht. Er geht um etwas herum wie um einen schlafenden Hund. Früher war Herr Tillmann Schriftsetzer, da kostete jeder Buchstabe einen Handgriff. Also holt er einen Bleistift und beschließt, den Brief dreimal zu kürzen. Nach jedem Mal will er zwei Dinge wissen: was jetzt fehlt und was deutlicher geworden ist.',
      ],
    },
    {
      id: 'weich',
      title: 'Zuerst die weichen Wörter',
      paragraphs: [
        'Beim ersten Mal streicht er, was jeden Fall zulässt: eigentlich, ja, einmal, irgendwie, sozusagen, auch, gewissermaßen. Übrig bleibt: „Lieber Georg, ich wollte mich schon längst melden, und es tut mir leid, dass ich deinen Geburtstag verpasst habe. Vielleicht könnten wir uns bei Gelegenheit sehen.“ Was fehlt? Nichts, wonach Georg fragen würde. Was ist deutlicher? Dass es ihm leidtut. Vorher tat es ihm irgendwie leid, und das ist weniger als gar nicht.',
        'Ein Fehler sind weiche Wörter nicht. Man legt sie um einen Satz, damit er beim Hinfallen heil bleibt, und merkt nicht, dass ihn so auch keiner mehr zu fassen bekommt. Genau wird ein Wort durch das, was es ausschließt. „Eigentlich“ schließt nichts aus. „Vielleicht“ hat Herr Tillmann übrigens stehen lassen. Das ist hier kein Polster, es ist eine Auskunft, denn er weiß wirklich nicht, ob Georg ihn sehen will.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'genau',
      title: 'Dann das eine, das nicht stimmt',
      paragraphs: [
        'Beim zweiten Mal bleibt der Bleistift über „verpasst“ stehen. Man verpasst einen Zug. Man ist gerannt, und er fuhr einem vor der Nase weg. Herr Tillmann ist nicht gerannt. Er saß an dem Tag im Garten und hat Erbsen aus den Schoten geholt. Er schreibt „vergessen“ darüber, einen Buchstaben mehr und ungefähr dreimal so schwer. „Lieber Georg, ich habe deinen Geburtstag vergessen. Es tut mir leid. Vielleicht könnten wir uns sehen.“',
        'Was fehlt? Das „schon längst“. Es war eine kleine Ausrede, und er hatte sie gern. Was ist deutlicher? Alles, und zwar so sehr, dass ihm beim Lesen warm wird. Auf „verpasst“ hätte Georg antworten können, so etwas komme vor. Bei „vergessen“ geht das nicht so leicht. Ein genaues Wort macht es beiden schwerer. Dafür ist es eines, auf das man antworten kann, ohne sich dabei ebenfalls zu verstecken.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'zuviel',
      title: 'Beim dritten Mal zu viel',
      paragraphs: [
        'Beim dritten Mal fragt er bei jedem Wort, ob jemand merken würde, dass es weg ist. So prüft man auch Klinken und Formulare. Am Ende steht auf dem Blatt: „Geburtstag vergessen. Tut mir leid. Sonntag?“ Sechs Wörter, und einen Augenblick lang ist er stolz. Dann liest er es so, als wäre er Georg. Es klingt wie eine Nachricht vom Installateur. Nichts Falsches steht mehr darin, und es ist auch niemand mehr da, der es sagt.',
        'Was fehlt? Georg. Er stand in der Anrede, und die hatte Herr Tillmann für Verzierung gehalten. Auch „Lieber“ ist ja ein weiches Wort, man schreibt es an Leute, die man kaum kennt. Hier trug es den halben Brief. Die Frage, was man weglassen könnte, ohne dass es jemand merkt, ist gut, nur darf man sie nicht dem stellen, der den Bleistift hält. Herr Tillmann radiert und schreibt zwei Wörter wieder hin.',
      ],
      sources: ['design'],
    },
    {
      id: 'antwort',
      title: 'Sechzehn Wörter und ein Sonntag',
      paragraphs: [
        'Der Brief, den er abschickt, lautet: „Lieber Georg, ich habe deinen Geburtstag vergessen. Es tut mir leid. Darf ich am Sonntag kommen?“ Das sind sechzehn Wörter, angefangen hatte er mit vierunddreißig. Aus „vielleicht“ ist eine Frage geworden, auf die man Nein sagen kann, und aus „bei Gelegenheit“ ein Tag. Er klebt den Umschlag zu, ehe ihm noch ein Wort einfällt. Ob der Brief gut ist, weiß er nicht. Aber er geht jetzt geradeaus.',
        'Nicht jeder Text wird vom Kürzen besser. Ein Liebesbrief darf sich wiederholen, und wer etwas Schlimmes mitteilen muss, braucht drum herum ein paar Sätze, in denen nichts steht. Am Freitag kommt eine Karte von Georg. Darauf steht: „Eigentlich schon.“ Herr Tillmann sieht sie lange an. Mit dem Bleistift ginge es um die Hälfte kürzer. Dann würde allerdings jemand merken, dass etwas fehlt. Er lässt es stehen und kauft Kuchen.',
      ],
    },
  ],
  questions: [
    'Welches Wort schreibst du in fast jede Nachricht, ohne dass es etwas bedeutet?',
    'Was hast du zuletzt „verpasst“ genannt, obwohl ein anderes Wort gestimmt hätte?',
    'Welches weiche Wort möchtest du behalten, weil jemand es vermissen würde?',
  ],
  sources: [MEANING, DESIGN],
};
