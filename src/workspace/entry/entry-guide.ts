import { type LocalizedText, localizedText } from '../../base/languages';

interface EntryGuideStep {
  /** Also the fragment of its address. */
  id: string;
  title: LocalizedText;
  text: LocalizedText;
}

/** The idea behind the product, in five steps. */
export const ENTRY_GUIDE_STEPS: readonly EntryGuideStep[] = [
  {
    id: 'schritt-sammeln',
    title: localizedText(
      'Erst sammeln',
      'Collect first',
      'D’abord collecter',
      'اجمع أولًا',
      'Önce topla',
      'Primero reunir',
    ),
    text: localizedText(
      'Eine Notiz, ein Foto, ein Vertrag: Alles wird ein Element. Wohin es gehört, musst du noch nicht wissen.',
      'A note, a photo, a contract: everything becomes an element. You don’t have to know yet where it belongs.',
      'Une note, une photo, un contrat : tout devient un élément. Tu n’as pas encore à savoir où il ira.',
      'ملاحظة أو صورة أو عقد: كل شيء يصبح عنصرًا، ولا يلزمك أن تعرف مكانه بعد.',
      'Bir not, bir fotoğraf, bir sözleşme: Her şey bir öğe olur. Nereye ait olduğunu henüz bilmen gerekmez.',
      'Una nota, una foto, un contrato: todo se vuelve un elemento. Aún no tienes que saber dónde va.',
    ),
  },
  {
    id: 'schritt-ebenen',
    title: localizedText('Drei Ebenen', 'Three levels', 'Trois niveaux', 'ثلاثة مستويات', 'Üç katman', 'Tres niveles'),
    text: localizedText(
      'Im Atlas liegt, was es gibt. In Elements, was du behalten hast. In Order, woran du gerade arbeitest.',
      'Atlas holds what there is, Elements what you have kept, Order what you are working on.',
      'Atlas contient ce qui existe, Elements ce que tu as gardé, Order ce sur quoi tu travailles.',
      'في Atlas ما هو موجود، وفي Elements ما احتفظت به، وفي Order ما تعمل عليه الآن.',
      'Atlas’ta var olanlar, Elements’te sakladıkların, Order’da üzerinde çalıştıkların durur.',
      'En Atlas está lo que hay; en Elements, lo que has guardado; en Order, aquello en lo que trabajas.',
    ),
  },
  {
    id: 'schritt-ordnen',
    title: localizedText(
      'Auslegen wie auf einem Tisch',
      'Lay it out as if on a table',
      'Étaler comme sur une table',
      'افرشها كما على طاولة',
      'Masaya serer gibi',
      'Extender como en una mesa',
    ),
    text: localizedText(
      'Schieb zusammen, was zusammengehört, und es wird ein Ordner. Verbinde, was miteinander zu tun hat.',
      'Push together what belongs together, and it becomes a folder. Connect things that have to do with each other.',
      'Rapproche ce qui va ensemble, et cela devient un dossier. Relie les choses qui ont un rapport entre elles.',
      'قرّب ما يرتبط بعضه ببعض فيصبح مجلدًا، واربط ما له صلة بغيره.',
      'Birbirine ait olanları yan yana it, klasör olsun. Birbiriyle ilgisi olanları bağla.',
      'Junta lo que va junto y se hará una carpeta. Conecta lo que tenga que ver entre sí.',
    ),
  },
  {
    id: 'schritt-zeit',
    title: localizedText(
      'Der Zeit einen Platz geben',
      'Give time a place',
      'Donner une place au temps',
      'امنح الوقت مكانًا',
      'Zamana yer ver',
      'Dar un lugar al tiempo',
    ),
    text: localizedText(
      'Zieh ein Element auf die Uhr, und es steht an seinem Tag in deiner Agenda.',
      'Drag an element onto the clock, and it appears on its day in your agenda.',
      'Fais glisser un élément sur l’horloge, et il figure à son jour dans ton agenda.',
      'اسحب عنصرًا إلى الساعة فيظهر في يومه ضمن أجندتك.',
      'Bir öğeyi saatin üzerine sürükle, ajandanda gününde yerini alsın.',
      'Arrastra un elemento al reloj y aparecerá en su día en tu agenda.',
    ),
  },
  {
    id: 'schritt-daten',
    title: localizedText(
      'Es bleibt bei dir',
      'It stays with you',
      'Tout reste chez toi',
      'تبقى لديك',
      'Sende kalır',
      'Se queda contigo',
    ),
    text: localizedText(
      'Dein Projekt liegt auf deinem Gerät. Exportiere es ab und zu als Datei, dann geht es auch mit dem Gerät nicht verloren.',
      'Your project is kept on your device. Export it as a file now and then, and it won’t be lost even if the device is.',
      'Ton projet est sur ton appareil. Exporte-le de temps en temps dans un fichier : il survivra même à la perte de l’appareil.',
      'مشروعك محفوظ على جهازك. صدّره ملفًا بين حين وآخر، فلا يضيع حتى لو ضاع الجهاز.',
      'Projen cihazında durur. Ara sıra dosya olarak dışa aktar; cihaz kaybolsa bile kaybolmaz.',
      'Tu proyecto está en tu dispositivo. Expórtalo de vez en cuando como archivo y no se perderá aunque pierdas el dispositivo.',
    ),
  },
];
