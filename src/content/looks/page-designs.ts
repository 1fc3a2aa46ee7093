import { localizedText } from '../../base/languages';

/** Background colours of pages. A page without its own colour gets one by its position. */
export const PAGE_COLOR_PALETTE = [
  '#f5efe4',
  '#e8eff4',
  '#f0e6d6',
  '#e6eee3',
  '#eee8f3',
  '#ecebe7',
  '#f4e5df',
  '#e4efec',
] as const;

/** Templates for new pages. */
export const PAGE_TEMPLATES = [
  {
    id: 'schedule',
    title: localizedText('Termine', 'Calendar', 'Rendez-vous', 'المواعيد', 'Randevular', 'Citas'),
    motif: 'time',
    color: '#e8eff4',
  },
  {
    id: 'notes',
    title: localizedText('Notizen', 'Notes', 'Notes', 'ملاحظات', 'Notlar', 'Notas'),
    motif: 'note',
    color: '#f0e6d6',
  },
  {
    id: 'projects',
    title: localizedText('Projekte', 'Projects', 'Projets', 'المشاريع', 'Projeler', 'Proyectos'),
    motif: 'order',
    color: '#e6eee3',
  },
  {
    id: 'music',
    title: localizedText('Musik', 'Music', 'Musique', 'موسيقى', 'Müzik', 'Música'),
    motif: 'music',
    color: '#eee8f3',
  },
  {
    id: 'finance',
    title: localizedText('Finanzen', 'Finances', 'Finances', 'المالية', 'Finans', 'Finanzas'),
    motif: 'finance',
    color: '#ecebe7',
  },
  {
    id: 'empty',
    title: localizedText('Leere Seite', 'Blank page', 'Page vide', 'صفحة فارغة', 'Boş sayfa', 'Página en blanco'),
    motif: 'plus',
    color: '#f5efe4',
  },
] as const;
