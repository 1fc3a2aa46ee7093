import { localizedText } from '../../base/languages';

/** The name and what it stands for, where the app is offered. */
export const APP_TAGLINE = localizedText(
  'Korvo Ruv · Deine Welt. Deine Ordnung.',
  'Korvo Ruv · Your world. Your order.',
  'Korvo Ruv · Votre monde. Votre organisation.',
  'Korvo Ruv · عالمك. نظامك.',
  'Korvo Ruv · Senin dünyan. Senin düzenin.',
  'Korvo Ruv · Tu mundo. Tu orden.',
);

/** What the app is for, in two sentences. */
export const APP_DESCRIPTION = localizedText(
  'Bring zusammen, womit du arbeitest: Dokumente, Gedanken, Links und Medien in einem visuellen Arbeitsraum. Korvo Ruv als Web- und Android-Beta erleben.',
  'Bring together what you work with: documents, thoughts, links and media in a visual workspace. Explore the Korvo Ruv web and Android beta.',
  'Réunissez vos documents, idées, liens et médias dans un espace de travail visuel. Découvrez la bêta web et Android d’Korvo Ruv.',
  'اجمع مستنداتك وأفكارك وروابطك ووسائطك في مساحة عمل مرئية. جرّب Korvo Ruv على الويب وأندرويد.',
  'Belgelerini, düşüncelerini, bağlantılarını ve medyanı görsel bir çalışma alanında bir araya getir. Korvo Ruv web ve Android betasını keşfet.',
  'Reúne documentos, ideas, enlaces y medios en un espacio de trabajo visual. Descubre la beta web y Android de Korvo Ruv.',
);
