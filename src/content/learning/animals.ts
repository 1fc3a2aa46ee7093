import { type LocalizedText, localizedText } from '../../base/languages';

export const LEARNING_ANIMAL_LABELS = {
  fox: localizedText('Fuchs', 'Fox', 'Renard', 'ثعلب', 'Tilki', 'Zorro'),
  rabbit: localizedText('Kaninchen', 'Rabbit', 'Lapin', 'أرنب', 'Tavşan', 'Conejo'),
  duck: localizedText('Ente', 'Duck', 'Canard', 'بطة', 'Ördek', 'Pato'),
};

export const LEARNING_HABITAT_LABELS = {
  forest: localizedText('Wald', 'Forest', 'Forêt', 'غابة', 'Orman', 'Bosque'),
  meadow: localizedText('Wiese', 'Meadow', 'Prairie', 'مرج', 'Çayır', 'Prado'),
  pond: localizedText('Teich', 'Pond', 'Étang', 'بركة', 'Gölet', 'Estanque'),
};

export const LEARNING_ACTION_LABELS = {
  explore: localizedText('Erkunden', 'Explore', 'Explorer', 'استكشاف', 'Keşfet', 'Explorar'),
  feed: localizedText('Fressen', 'Eat', 'Manger', 'أكل', 'Ye', 'Comer'),
  rest: localizedText('Ausruhen', 'Rest', 'Se reposer', 'راحة', 'Dinlen', 'Descansar'),
};

export type LearningAnimal = keyof typeof LEARNING_ANIMAL_LABELS;
export type LearningHabitat = keyof typeof LEARNING_HABITAT_LABELS;
export type LearningAction = keyof typeof LEARNING_ACTION_LABELS;

/** What the animals do, in words for small children. The card moves them by the same keys. */
export const ANIMAL_REACTIONS = {
  'fox-rest': localizedText(
    'Der Fuchs rollt sich ein und deckt die Nase mit dem Schwanz zu.',
    'The fox curls up and covers its nose with its tail.',
    'Le renard se roule en boule et couvre son nez avec sa queue.',
    'يلتفّ الثعلب حول نفسه ويغطي أنفه بذيله.',
    'Tilki kıvrılır ve kuyruğuyla burnunu örter.',
    'El zorro se acurruca y se tapa la nariz con la cola.',
  ),
  'rabbit-rest': localizedText(
    'Das Kaninchen ruht sich aus. Seine langen Ohren hören weiter zu.',
    'The rabbit rests. Its long ears keep listening.',
    'Le lapin se repose. Ses longues oreilles écoutent toujours.',
    'يستريح الأرنب، وتبقى أذناه الطويلتان تسمعان.',
    'Tavşan dinlenir. Uzun kulakları dinlemeye devam eder.',
    'El conejo descansa. Sus largas orejas siguen escuchando.',
  ),
  'duck-rest': localizedText(
    'Die Ente steckt den Schnabel in ihre Federn und schläft.',
    'The duck tucks its bill into its feathers and sleeps.',
    'Le canard glisse son bec dans ses plumes et dort.',
    'تدسّ البطة منقارها في ريشها وتنام.',
    'Ördek gagasını tüylerine sokar ve uyur.',
    'El pato mete el pico entre las plumas y duerme.',
  ),
  'fox-food': localizedText(
    'Der Fuchs fängt Mäuse. Süße Beeren mag er auch.',
    'The fox catches mice. It likes sweet berries too.',
    'Le renard attrape des souris. Il aime aussi les baies sucrées.',
    'يصطاد الثعلب الفئران، ويحب التوت الحلو أيضًا.',
    'Tilki fare yakalar. Tatlı böğürtlenleri de sever.',
    'El zorro caza ratones. También le gustan las bayas dulces.',
  ),
  'rabbit-food': localizedText(
    'Das Kaninchen knabbert Gras und Kräuter.',
    'The rabbit nibbles grass and herbs.',
    'Le lapin grignote de l’herbe et des plantes.',
    'يقضم الأرنب العشب والأعشاب.',
    'Tavşan çimen ve otları kemirir.',
    'El conejo mordisquea hierba y plantas.',
  ),
  'duck-food': localizedText(
    'Die Ente sucht mit dem Schnabel nach Pflanzen und kleinen Tieren.',
    'The duck looks for plants and tiny animals with its bill.',
    'Avec son bec, le canard cherche des plantes et de petites bêtes.',
    'تبحث البطة بمنقارها عن النباتات والحيوانات الصغيرة.',
    'Ördek gagasıyla bitki ve küçük hayvanlar arar.',
    'El pato busca plantas y animalitos con el pico.',
  ),
  'duck-swim': localizedText(
    'Die Ente paddelt mit ihren Schwimmfüßen.',
    'The duck paddles with its webbed feet.',
    'Le canard nage avec ses pattes palmées.',
    'تسبح البطة بقدميها المكففتين.',
    'Ördek perdeli ayaklarıyla yüzer.',
    'El pato rema con sus patas palmeadas.',
  ),
  'rabbit-shore': localizedText(
    'Das Kaninchen bleibt am Ufer. Es hat lieber trockenes Fell.',
    'The rabbit stays on the shore. It prefers dry fur.',
    'Le lapin reste sur la rive. Il préfère avoir le poil sec.',
    'يبقى الأرنب على الضفة، فهو يفضّل أن يظل فروه جافًا.',
    'Tavşan kıyıda kalır. Tüylerinin kuru olmasını sever.',
    'El conejo se queda en la orilla. Prefiere tener el pelo seco.',
  ),
  'fox-forest': localizedText(
    'Der Fuchs schleicht leise zwischen den Bäumen.',
    'The fox sneaks quietly between the trees.',
    'Le renard se faufile sans bruit entre les arbres.',
    'يتسلل الثعلب بهدوء بين الأشجار.',
    'Tilki ağaçların arasında sessizce dolaşır.',
    'El zorro se mueve en silencio entre los árboles.',
  ),
  'rabbit-hop': localizedText(
    'Das Kaninchen hoppelt mit seinen starken Hinterbeinen.',
    'The rabbit hops with its strong back legs.',
    'Le lapin bondit avec ses fortes pattes arrière.',
    'يقفز الأرنب برجليه الخلفيتين القويتين.',
    'Tavşan güçlü arka bacaklarıyla zıplar.',
    'El conejo salta con sus fuertes patas traseras.',
  ),
  'fox-walk': localizedText(
    'Der Fuchs läuft und schnuppert am Boden.',
    'The fox walks and sniffs the ground.',
    'Le renard marche et flaire le sol.',
    'يمشي الثعلب ويشمّ الأرض.',
    'Tilki yürür ve yeri koklar.',
    'El zorro camina y olfatea el suelo.',
  ),
  'duck-walk': localizedText(
    'Die Ente watschelt auf ihren breiten Füßen.',
    'The duck waddles on its broad feet.',
    'Le canard se dandine sur ses larges pattes.',
    'تتهادى البطة على قدميها العريضتين.',
    'Ördek geniş ayaklarıyla paytak paytak yürür.',
    'El pato camina balanceándose sobre sus anchas patas.',
  ),
} satisfies Record<string, LocalizedText>;

export type AnimalReaction = keyof typeof ANIMAL_REACTIONS;
