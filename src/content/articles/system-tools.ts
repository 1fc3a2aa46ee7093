import { type LocalizedText, localizedText } from '../../base/languages';

export const SYSTEMS_INTRO = localizedText(
  'Ein System versteht man am besten, wenn man daran dreht. Diese Werkzeuge rechnen mit deinen eigenen Werten und legen das Ergebnis zu deinen Elementen.',
  'A system is best understood by turning its knobs. These tools calculate with your own values and put the result among your elements.',
  'On comprend mieux un système en le manipulant. Ces outils calculent avec tes propres valeurs et rangent le résultat parmi tes éléments.',
  'أفضل طريقة لفهم نظام ما هي تجربته. تحسب هذه الأدوات بقيمك أنت وتضع النتيجة بين عناصرك.',
  'Bir sistem en iyi, onunla oynayınca anlaşılır. Bu araçlar senin değerlerinle hesaplar ve sonucu öğelerinin arasına koyar.',
  'Un sistema se entiende mejor manejándolo. Estas herramientas calculan con tus propios valores y dejan el resultado entre tus elementos.',
);

interface SystemToolText {
  id: string;
  title: LocalizedText;
  body: LocalizedText;
}

export const SYSTEM_TOOL_TEXTS: readonly SystemToolText[] = [
  {
    id: 'drift',
    title: localizedText('Drift', 'Drift', 'Dérive', 'الانحراف', 'Sapma', 'Deriva'),
    body: localizedText(
      'Vergleicht einen Wert von heute mit einem festen Bezug und sagt, wie schnell er sich entfernt. Gut für Gewicht, Verbrauch oder eine Uhr, die nachgeht.',
      'Compares a value of today with a fixed reference and says how fast it moves away. Good for weight, consumption or a clock that runs slow.',
      'Compare une valeur d’aujourd’hui à un repère fixe et dit à quelle vitesse elle s’en éloigne. Utile pour un poids, une consommation ou une montre qui retarde.',
      'يقارن قيمة اليوم بمرجع ثابت ويبيّن سرعة ابتعادها عنه. مفيد للوزن أو الاستهلاك أو ساعة تتأخر.',
      'Bugünkü bir değeri sabit bir dayanakla karşılaştırır ve ne hızla uzaklaştığını söyler. Kilo, tüketim ya da geri kalan bir saat için iyidir.',
      'Compara un valor de hoy con una referencia fija y dice a qué ritmo se aleja. Sirve para el peso, el consumo o un reloj que atrasa.',
    ),
  },
  {
    id: 'flow',
    title: localizedText('Fluss', 'Flow', 'Flux', 'التدفق', 'Akış', 'Flujo'),
    body: localizedText(
      'Stellt gegenüber, was hinein- und was hinausgeht, und zeigt, wann ein Vorrat leer ist oder überläuft: Geld, Wasser, offene Aufgaben.',
      'Sets what goes in against what goes out and shows when a stock runs dry or over: money, water, open tasks.',
      'Met en regard ce qui entre et ce qui sort, et montre quand une réserve se vide ou déborde : argent, eau, tâches en cours.',
      'يقابل بين الداخل والخارج ويُظهر متى ينفد المخزون أو يفيض: مال أو ماء أو مهام مفتوحة.',
      'Girenle çıkanı karşılaştırır ve bir stokun ne zaman biteceğini ya da taşacağını gösterir: para, su, açık görevler.',
      'Contrapone lo que entra y lo que sale, y muestra cuándo se agota o rebosa una reserva: dinero, agua, tareas pendientes.',
    ),
  },
  {
    id: 'tolerance',
    title: localizedText('Toleranz', 'Tolerance', 'Tolérance', 'التفاوت المسموح', 'Tolerans', 'Tolerancia'),
    body: localizedText(
      'Prüft, ob ein Wert zwischen zwei Grenzen liegt, und nennt den Abstand zur nächsten, wenn er es nicht tut.',
      'Checks whether a value lies between two limits, and names the distance to the nearer one if it does not.',
      'Vérifie si une valeur se situe entre deux limites et, sinon, indique l’écart à la plus proche.',
      'يتحقق من وقوع القيمة بين حدّين، ويذكر بُعدها عن أقربهما إن لم تكن كذلك.',
      'Bir değerin iki sınır arasında olup olmadığına bakar, değilse yakın olana uzaklığını söyler.',
      'Comprueba si un valor está entre dos límites y, si no, indica la distancia al más próximo.',
    ),
  },
  {
    id: 'material',
    title: localizedText('Material', 'Material', 'Matériau', 'المادة', 'Malzeme', 'Material'),
    body: localizedText(
      'Hält fest, woraus etwas besteht, wie viel davon gebraucht wird und was am Ende übrig bleibt. So lässt sich reparieren, was man sonst neu kaufen würde.',
      'Records what something is made of, how much of it is needed and what is left in the end. That way you can repair what you would otherwise buy again.',
      'Note de quoi une chose est faite, combien il en faut et ce qui reste à la fin. On peut ainsi réparer ce que l’on rachèterait.',
      'يسجّل ممَّ يتكوّن الشيء وكم يلزم منه وما يبقى في النهاية. وهكذا تُصلح ما كنت ستشتريه من جديد.',
      'Bir şeyin neden yapıldığını, ne kadar gerektiğini ve sonunda ne kaldığını kaydeder. Böylece yeniden alınacak şey onarılabilir.',
      'Anota de qué está hecho algo, cuánto se necesita y qué sobra al final. Así se repara lo que de otro modo se compraría de nuevo.',
    ),
  },
  {
    id: 'work-pass',
    title: localizedText(
      'Werkpass',
      'Work pass',
      'Passeport d’œuvre',
      'جواز العمل',
      'Eser pasosu',
      'Pasaporte de obra',
    ),
    body: localizedText(
      'Sammelt zu einem Werk, wer es gemacht hat, woher seine Teile stammen und was an ihm geändert wurde. Er reist mit, wenn du das Werk weitergibst.',
      'Collects who made a work, where its parts come from and what was changed. It travels along when you pass the work on.',
      'Réunit qui a fait une œuvre, d’où viennent ses parties et ce qui y a été changé. Il l’accompagne quand tu la transmets.',
      'يجمع عن العمل من صنعه ومن أين جاءت أجزاؤه وما الذي تغيّر فيه، ويرافقه حين تنقله إلى غيرك.',
      'Bir eseri kimin yaptığını, parçalarının nereden geldiğini ve neyin değiştirildiğini toplar. Eseri verdiğinde onunla gider.',
      'Reúne quién hizo una obra, de dónde vienen sus partes y qué se cambió en ella. Viaja con la obra cuando la pasas a otros.',
    ),
  },
];
