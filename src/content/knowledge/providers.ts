import type { LocalizedText } from '../../base/languages';
import type { KnowledgeEntry } from './entry';

type Offer = Omit<KnowledgeEntry, 'kind' | 'origin' | 'tags'>;

/** A provider and its services. The topics apply to both. */
function provider(
  entry: Omit<KnowledgeEntry, 'kind' | 'children'>,
  offers: readonly Offer[],
): readonly KnowledgeEntry[] {
  return [
    { ...entry, kind: 'provider', children: offers.map(({ id }) => id) },
    ...offers.map((offer): KnowledgeEntry => ({ ...offer, kind: 'offer', origin: entry.id, tags: entry.tags })),
  ];
}

const offer = (id: string, title: string | LocalizedText, url: string, purpose: LocalizedText): Offer => ({
  id,
  title,
  url,
  function: purpose,
});

const MOBILITY = 'Mobilität';
const CULTURE = 'Bildung und Kultur';

export const PROVIDER_ENTRIES: readonly KnowledgeEntry[] = [
  ...provider({ id: 'hvv', title: 'hvv', url: 'https://www.hvv.de/', tags: [MOBILITY], legacyId: 'atlas-hvv' }, [
    offer(
      'hvv-routes',
      [
        'hvv Fahrplanauskunft',
        'hvv journey planner',
        'hvv · Recherche d’itinéraires',
        'مخطط رحلات hvv',
        'hvv yolculuk planlayıcı',
        'hvv · Planificador de viajes',
      ],
      'https://geofox.hvv.de/',
      [
        'Verbindungen mit Bus, Bahn und Fähre in und um Hamburg suchen.',
        'Find connections by bus, train and ferry in and around Hamburg.',
        'Chercher des trajets en bus, train et ferry à Hambourg et alentour.',
        'البحث عن رحلات بالحافلة والقطار والعبّارة في هامبورغ وما حولها.',
        'Hamburg ve çevresinde otobüs, tren ve feribot bağlantılarını bul.',
        'Buscar conexiones en autobús, tren y ferri en Hamburgo y alrededores.',
      ],
    ),
    offer('hvv-switch', 'hvv switch', 'https://www.hvv-switch.de/', [
      'Fahrkarten, geteilte Autos und Roller in Hamburg mit einer App nutzen.',
      'Use tickets, shared cars and scooters in Hamburg with one app.',
      'Utiliser billets, voitures et trottinettes partagées à Hambourg avec une seule application.',
      'استخدام التذاكر والسيارات والدراجات المشتركة في هامبورغ بتطبيق واحد.',
      'Hamburg’da biletleri, paylaşımlı araçları ve scooter’ları tek uygulamayla kullan.',
      'Usar billetes, coches y patinetes compartidos en Hamburgo con una sola aplicación.',
    ]),
  ]),
  ...provider({ id: 'deutsche-bahn', title: 'Deutsche Bahn', url: 'https://www.bahn.de/', tags: [MOBILITY] }, [
    offer('bahnhof', 'bahnhof.de', 'https://www.bahnhof.de/', [
      'Abfahrten, Lagepläne und Aufzüge deutscher Bahnhöfe nachsehen.',
      'Look up departures, maps and lifts of German railway stations.',
      'Consulter les départs, les plans et les ascenseurs des gares allemandes.',
      'الاطلاع على مواعيد المغادرة والخرائط والمصاعد في محطات القطار الألمانية.',
      'Almanya’daki garların kalkışlarına, planlarına ve asansörlerine bak.',
      'Consultar salidas, planos y ascensores de las estaciones alemanas.',
    ]),
  ]),
  ...provider(
    { id: 'osm-foundation', title: 'OpenStreetMap Foundation', url: 'https://osmfoundation.org/', tags: [MOBILITY] },
    [
      offer('openstreetmap', 'OpenStreetMap', 'https://www.openstreetmap.org/', [
        'Eine freie Karte der Welt ansehen und selbst verbessern.',
        'See a free map of the world and improve it yourself.',
        'Consulter une carte libre du monde et l’améliorer soi-même.',
        'تصفح خريطة حرة للعالم وتحسينها بنفسك.',
        'Dünyanın özgür haritasına bak ve onu kendin geliştir.',
        'Ver un mapa libre del mundo y mejorarlo tú mismo.',
      ]),
      offer('osm-wiki', 'OpenStreetMap Wiki', 'https://wiki.openstreetmap.org/', [
        'Nachlesen, wie Straßen, Häuser und Wege auf der freien Karte eingetragen werden.',
        'Read how streets, houses and paths are entered on the free map.',
        'Lire comment rues, maisons et chemins sont saisis sur la carte libre.',
        'معرفة كيفية إدخال الشوارع والمباني والطرق في الخريطة الحرة.',
        'Sokakların, evlerin ve yolların özgür haritaya nasıl işlendiğini oku.',
        'Leer cómo se registran calles, casas y caminos en el mapa libre.',
      ]),
    ],
  ),
  ...provider({ id: 'f-droid', title: 'F-Droid', url: 'https://f-droid.org/', tags: ['Freie Software'] }, [
    {
      ...offer('osmand', 'OsmAnd~', 'https://f-droid.org/packages/net.osmand.plus/', [
        'Karten und Wegweiser auch ohne Netz auf dem Gerät haben.',
        'Have maps and directions on your device, even offline.',
        'Avoir cartes et itinéraires sur son appareil, même hors ligne.',
        'خرائط وإرشادات للطريق على جهازك حتى دون اتصال.',
        'Haritalar ve yol tarifi, internet olmadan da cihazında.',
        'Tener mapas e indicaciones en el dispositivo, también sin conexión.',
      ]),
      legacyId: 'atlas-osmand',
    },
  ]),
  ...provider({ id: 'wikimedia', title: 'Wikimedia', url: 'https://www.wikimedia.org/', tags: [CULTURE] }, [
    offer('wikipedia', 'Wikipedia', 'https://www.wikipedia.org/', [
      'Ein Thema im freien Lexikon nachschlagen und den Quellen darunter folgen.',
      'Look up a topic in the free encyclopedia and follow the sources below it.',
      'Chercher un sujet dans l’encyclopédie libre et suivre les sources indiquées.',
      'البحث عن موضوع في الموسوعة الحرة وتتبع مصادره.',
      'Özgür ansiklopedide bir konuya bak ve altındaki kaynakları izle.',
      'Consultar un tema en la enciclopedia libre y seguir las fuentes que cita.',
    ]),
    offer('wikidata', 'Wikidata', 'https://www.wikidata.org/', [
      'Einzelne Angaben wie Daten, Orte und Namen mit ihrer Herkunft finden.',
      'Find single facts such as dates, places and names with their origin.',
      'Trouver des données précises, dates, lieux et noms, avec leur origine.',
      'العثور على بيانات مفردة كالتواريخ والأماكن والأسماء مع مصدرها.',
      'Tarih, yer ve ad gibi tek tek bilgileri kaynağıyla bul.',
      'Encontrar datos sueltos como fechas, lugares y nombres con su origen.',
    ]),
    offer('commons', 'Wikimedia Commons', 'https://commons.wikimedia.org/', [
      'Bilder, Töne und Filme finden, deren Lizenz die Nutzung erlaubt.',
      'Find pictures, sounds and films whose licence allows their use.',
      'Trouver des images, sons et films dont la licence permet l’usage.',
      'العثور على صور وأصوات وأفلام تسمح رخصتها بالاستخدام.',
      'Lisansı kullanıma izin veren resim, ses ve filmler bul.',
      'Encontrar imágenes, sonidos y películas cuya licencia permite usarlos.',
    ]),
    offer('wiktionary', 'Wiktionary', 'https://www.wiktionary.org/', [
      'Bedeutung, Herkunft und Übersetzungen eines Wortes nachschlagen.',
      'Look up the meaning, origin and translations of a word.',
      'Chercher le sens, l’origine et les traductions d’un mot.',
      'البحث عن معنى كلمة وأصلها وترجماتها.',
      'Bir sözcüğün anlamına, kökenine ve çevirilerine bak.',
      'Consultar el significado, el origen y las traducciones de una palabra.',
    ]),
  ]),
  ...provider({ id: 'dnb', title: 'Deutsche Nationalbibliothek', url: 'https://www.dnb.de/', tags: [CULTURE] }, [
    offer(
      'dnb-catalogue',
      [
        'Katalog der Deutschen Nationalbibliothek',
        'Catalogue of the German National Library',
        'Catalogue de la Bibliothèque nationale allemande',
        'فهرس المكتبة الوطنية الألمانية',
        'Alman Ulusal Kütüphanesi kataloğu',
        'Catálogo de la Biblioteca Nacional Alemana',
      ],
      'https://portal.dnb.de/',
      [
        'Bücher und andere Werke finden, die in Deutschland erschienen sind.',
        'Find books and other works published in Germany.',
        'Trouver des livres et d’autres œuvres parus en Allemagne.',
        'العثور على الكتب والأعمال الصادرة في ألمانيا.',
        'Almanya’da yayımlanmış kitapları ve başka eserleri bul.',
        'Encontrar libros y otras obras publicadas en Alemania.',
      ],
    ),
  ]),
  ...provider(
    {
      id: 'ddb',
      title: 'Deutsche Digitale Bibliothek',
      url: 'https://www.deutsche-digitale-bibliothek.de/',
      tags: [CULTURE],
    },
    [
      offer('ddb-newspapers', 'Deutsches Zeitungsportal', 'https://www.deutsche-digitale-bibliothek.de/newspaper', [
        'In alten deutschen Zeitungen lesen, wie über ein Ereignis berichtet wurde.',
        'Read in old German newspapers how an event was reported.',
        'Lire dans d’anciens journaux allemands comment un événement fut rapporté.',
        'قراءة ما كتبته الصحف الألمانية القديمة عن حدث ما.',
        'Bir olayın eski Alman gazetelerinde nasıl anlatıldığını oku.',
        'Leer en periódicos alemanes antiguos cómo se informó de un suceso.',
      ]),
    ],
  ),
  ...provider({ id: 'ard', title: 'ARD', url: 'https://www.ard.de/', tags: ['Nachrichten'] }, [
    {
      ...offer('tagesschau', 'tagesschau', 'https://www.tagesschau.de/', [
        'Nachrichten des Tages lesen und mit anderen Quellen vergleichen.',
        'Read the news of the day and compare it with other sources.',
        'Lire les nouvelles du jour et les comparer à d’autres sources.',
        'قراءة أخبار اليوم ومقارنتها بمصادر أخرى.',
        'Günün haberlerini oku ve başka kaynaklarla karşılaştır.',
        'Leer las noticias del día y compararlas con otras fuentes.',
      ]),
      legacyId: 'web-tagesschau',
    },
    offer('ard-mediathek', 'ARD Mediathek', 'https://www.ardmediathek.de/', [
      'Sendungen, Filme und Dokumentationen der ARD ansehen.',
      'Watch programmes, films and documentaries by ARD.',
      'Regarder les émissions, films et documentaires de l’ARD.',
      'مشاهدة برامج ARD وأفلامها ووثائقياتها.',
      'ARD’nin programlarını, filmlerini ve belgesellerini izle.',
      'Ver programas, películas y documentales de la ARD.',
    ]),
  ]),
  ...provider(
    { id: 'destatis', title: 'Statistisches Bundesamt', url: 'https://www.destatis.de/', tags: ['Statistik'] },
    [
      offer('genesis', 'GENESIS-Online', 'https://www-genesis.destatis.de/', [
        'Amtliche Zahlen über Deutschland als Tabellen abrufen.',
        'Get official figures about Germany as tables.',
        'Obtenir les chiffres officiels sur l’Allemagne sous forme de tableaux.',
        'الحصول على أرقام رسمية عن ألمانيا في جداول.',
        'Almanya hakkındaki resmî sayıları tablo olarak al.',
        'Obtener cifras oficiales sobre Alemania en tablas.',
      ]),
    ],
  ),
  ...provider(
    { id: 'bpb', title: 'Bundeszentrale für politische Bildung', url: 'https://www.bpb.de/', tags: [CULTURE] },
    [
      offer('fluter', 'fluter', 'https://www.fluter.de/', [
        'Ein Heft für junge Leute lesen, das Politik und Gesellschaft an einem Thema erklärt.',
        'Read a magazine for young people that explains politics and society through one topic.',
        'Lire un magazine pour les jeunes qui explique la politique et la société à partir d’un thème.',
        'قراءة مجلة للشباب تشرح السياسة والمجتمع من خلال موضوع واحد.',
        'Siyaseti ve toplumu tek bir konu üzerinden anlatan bir gençlik dergisi oku.',
        'Leer una revista para jóvenes que explica la política y la sociedad a partir de un tema.',
      ]),
    ],
  ),
];
