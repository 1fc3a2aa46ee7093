import type { PrimaryFunctionalCategory } from '../categories/functional-categories';

/**
 * Words in file names that decide on a category, in all languages of the app. Leave out words with another meaning in
 * one of them.
 */
export const FILE_ROUTING_KEYWORDS: readonly (readonly [category: PrimaryFunctionalCategory, words: string])[] = [
  [
    'social',
    'einladung einladungen geburtstag hochzeit taufe familienfeier familientreffen vereinstreffen invitation birthday ' +
      'wedding anniversaire mariage baptême davetiye düğün nişan invitación cumpleaños boda bautizo دعوة زفاف',
  ],
  [
    'time',
    'termin termine terminbestätigung kalender stundenplan dienstplan fahrplan appointment appointments calendar ' +
      'timetable calendrier horaire horaires randevu takvim calendario horario horarios موعد مواعيد تقويم',
  ],
  [
    'projects',
    'projekt projekte projektplan projektantrag meilenstein meilensteine lastenheft pflichtenheft project projects ' +
      'milestone milestones roadmap projet projets proje projeler proyecto proyectos مشروع مشاريع',
  ],
  [
    'notes',
    'notiz notizen mitschrift mitschriften gesprächsnotiz gedächtnisprotokoll merkzettel memo memos notes notlar ' +
      'tutanak brouillon brouillons apuntes notas anotaciones ملاحظة ملاحظات مذكرة',
  ],
  [
    'shopping',
    'einkaufsliste einkaufszettel bestellung bestellungen bestellbestätigung lieferschein warenkorb wunschliste ' +
      'versandbestätigung shopping groceries purchase wishlist commande commandes livraison alışveriş sipariş pedido ' +
      'pedidos albarán تسوق مشتريات',
  ],
  [
    'finance',
    'rechnung rechnungen kontoauszug kontoauszüge überweisung quittung kassenbon mahnung steuerbescheid ' +
      'steuererklärung gehaltsabrechnung lohnabrechnung darlehensvertrag invoice invoices receipt payslip payroll ' +
      'facture factures virement quittance fatura faturalar makbuz dekont bordro factura facturas recibo recibos nómina ' +
      'فاتورة فواتير إيصال',
  ],
  [
    'health',
    'arztbrief befund befunde laborbefund impfpass impfung krankschreibung röntgenbild vaccination prescription ' +
      'diagnosis ordonnance vaccin santé reçete tahlil sağlık vacuna vacunación diagnóstico salud تطعيم تشخيص',
  ],
  [
    'bib',
    'buch bücher fachbuch sachbuch kochbuch handbuch leseprobe ebook ebooks book books textbook handbook novel livre ' +
      'livres kitap kitaplar libro libros novela كتاب كتب رواية',
  ],
  [
    'history',
    'chronik familienchronik stammbaum ahnentafel ahnenforschung zeitzeugen genealogy ancestry chronicle généalogie ' +
      'chronique ancêtres soyağacı tarihçe genealogía crónica antepasados أنساب',
  ],
  [
    'language',
    'vokabeln vokabelliste wörterbuch grammatik sprachkurs übersetzung vocabulary dictionary grammar translation ' +
      'vocabulaire dictionnaire grammaire traduction sözlük dilbilgisi çeviri vocabulario diccionario gramática ' +
      'traducción قاموس مفردات ترجمة',
  ],
  [
    'sustainability',
    'nachhaltigkeit klimabilanz klimaschutz energieausweis photovoltaik solaranlage kompost recycling sustainability ' +
      'compost photovoltaic durabilité recyclage photovoltaïque sürdürülebilirlik sostenibilidad reciclaje استدامة',
  ],
  [
    'kalkora',
    'tabelle tabellen kalkulation kalkulationen auswertung statistik statistiken spreadsheet spreadsheets dataset ' +
      'statistics tableur statistique statistiques istatistik istatistikler hesaplama estadística estadísticas إحصائيات',
  ],
  [
    'art',
    'skizze skizzen zeichnung zeichnungen gemälde aquarell kunstwerk vernissage sketch sketches drawing drawings ' +
      'painting watercolor artwork croquis dessin dessins peinture aquarelle çizim eskiz dibujo dibujos pintura boceto',
  ],
  [
    'music',
    'lied lieder liedtext songtext musik partitur song songs music lyrics playlist soundtrack chanson chansons musique ' +
      'şarkı şarkılar müzik canción canciones música أغنية أغاني موسيقى',
  ],
  [
    'movies',
    'film filme kinofilm spielfilm kurzfilm dokumentarfilm drehbuch trailer movie movies screenplay films sinema ' +
      'filmler película películas guion فيلم أفلام سينما',
  ],
  [
    'images',
    'foto fotos bild bilder bildschirmfoto hintergrundbild screenshot screenshots photo photos picture pictures ' +
      'wallpaper fotoğraf fotoğraflar resim resimler imagen imágenes صورة صور',
  ],
  [
    'games',
    'spiel spiele spielanleitung spielregeln brettspiel kartenspiel schach game games chess jeu jeux oyun oyunlar ' +
      'satranç juego juegos ajedrez لعبة ألعاب شطرنج',
  ],
  [
    'websites',
    'webseite webseiten internetseite lesezeichen linkliste linksammlung website websites homepage bookmark bookmarks ' +
      'hyperlinks signets favoris bağlantılar marcadores enlaces',
  ],
  [
    'apps',
    'app apps software softwarelizenz lizenzschlüssel plugin plugins changelog widget logiciel logiciels yazılım ' +
      'uygulama uygulamalar aplicación aplicaciones تطبيق تطبيقات',
  ],
];
