import { localizedText } from '../../base/languages';

export const PROJECT_TEXTS = {
  explore: localizedText(
    'Projekt entdecken',
    'Explore project',
    'Découvrir le projet',
    'اكتشف المشروع',
    'Projeyi keşfet',
    'Descubrir el proyecto',
  ),
  original: localizedText(
    'Projekttext im deutschen Original.',
    'Project text in the German original.',
    'Texte du projet dans l’original allemand.',
    'نص المشروع بالأصل الألماني.',
    'Proje metni Almanca özgün hâliyle.',
    'Texto del proyecto en el original alemán.',
  ),
  pictures: localizedText(
    'Das Projekt in Bildern',
    'The project in pictures',
    'Le projet en images',
    'المشروع في صور',
    'Resimlerle proje',
    'El proyecto en imágenes',
  ),
  swipe: localizedText(
    'Wischen · zwei Perspektiven',
    'Swipe · two views',
    'Balayer · deux perspectives',
    'اسحب · منظوران',
    'Kaydır · iki bakış',
    'Desliza · dos perspectivas',
  ),
  illustrations: localizedText(
    'Illustrationen zur Erklärung des Projekts.',
    'Illustrations explaining the project.',
    'Illustrations pour expliquer le projet.',
    'رسوم توضيحية لشرح المشروع.',
    'Projeyi açıklayan çizimler.',
    'Ilustraciones que explican el proyecto.',
  ),
  further: localizedText(
    'Weiter erkunden',
    'Explore further',
    'Aller plus loin',
    'واصل الاستكشاف',
    'Keşfetmeye devam et',
    'Seguir explorando',
  ),
};
