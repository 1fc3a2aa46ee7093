/*
 * Gives each colour of the card swatches and of the page palette a name in six languages. The key
 * type is built from the two palettes, so the compiler compares this table with them: a colour
 * added there without a name here is a type error, and so is a name for a colour that neither
 * palette has. The palettes are imported as types only, so this table doesn't load them at run
 * time.
 */
import { type LocalizedText, localizedText } from '../../base/languages';
import type { NODE_COLOR_SWATCHES } from './node-palettes';
import type { PAGE_COLOR_PALETTE } from './page-designs';

/**
 * Both palettes are declared 'as const', which keeps their entries as literal types such as
 * '#f4eddb'. Without it this union would widen to string, and the record below would accept
 * missing or misspelt colours without complaint. The keys have to match the palettes to the
 * letter, so '#F4EDDB' is not a key. 'transparent' is a swatch too, so not every key is a hex
 * value.
 */
type NamedColour = (typeof NODE_COLOR_SWATCHES)[number] | (typeof PAGE_COLOR_PALETTE)[number];

/**
 * Shared by two colours: '#e8e4db' among the card swatches and '#ecebe7' among the page colours.
 * They are in different palettes, so neither palette shows the name twice. A list that joined both
 * palettes would.
 */
const LIGHT_GREY = localizedText('Hellgrau', 'Light grey', 'Gris clair', 'رمادي فاتح', 'Açık gri', 'Gris claro');

/** What the colours are called that people choose from. Within a palette, each name occurs once. */
export const COLOUR_NAMES: Readonly<Record<NamedColour, LocalizedText>> = {
  '#fffdf6': localizedText('Creme', 'Cream', 'Crème', 'كريمي', 'Krem', 'Crema'),
  '#f4eddb': localizedText('Elfenbein', 'Ivory', 'Ivoire', 'عاجي', 'Fildişi', 'Marfil'),
  '#f6df9d': localizedText('Hellgelb', 'Light yellow', 'Jaune clair', 'أصفر فاتح', 'Açık sarı', 'Amarillo claro'),
  '#ffd5a5': localizedText('Aprikose', 'Apricot', 'Abricot', 'مشمشي', 'Kayısı', 'Albaricoque'),
  '#f2bfae': localizedText('Lachs', 'Salmon', 'Saumon', 'سلموني', 'Somon', 'Salmón'),
  '#e7bccb': localizedText('Rosa', 'Pink', 'Rose', 'وردي', 'Pembe', 'Rosa'),
  '#d9c8ef': localizedText('Flieder', 'Lilac', 'Lilas', 'ليلكي', 'Leylak', 'Lila'),
  '#bed3ee': localizedText('Hellblau', 'Light blue', 'Bleu clair', 'أزرق فاتح', 'Açık mavi', 'Azul claro'),
  '#a8ccd9': localizedText('Eisblau', 'Ice blue', 'Bleu glacier', 'أزرق جليدي', 'Buz mavisi', 'Azul hielo'),
  '#b5d4c5': localizedText('Minze', 'Mint', 'Menthe', 'نعناعي', 'Nane yeşili', 'Menta'),
  '#d0dab7': localizedText('Hellgrün', 'Light green', 'Vert clair', 'أخضر فاتح', 'Açık yeşil', 'Verde claro'),
  '#dddfc8': localizedText('Salbei', 'Sage', 'Sauge', 'أخضر المريمية', 'Adaçayı yeşili', 'Salvia'),
  '#e8e4db': LIGHT_GREY,
  '#96bda8': localizedText('Graugrün', 'Grey green', 'Vert-gris', 'أخضر رمادي', 'Gri yeşil', 'Verde grisáceo'),
  '#52796a': localizedText('Tannengrün', 'Fir green', 'Vert sapin', 'أخضر صنوبري', 'Çam yeşili', 'Verde abeto'),
  '#203f35': localizedText('Dunkelgrün', 'Dark green', 'Vert foncé', 'أخضر داكن', 'Koyu yeşil', 'Verde oscuro'),
  '#b86745': localizedText('Rost', 'Rust', 'Rouille', 'صدئي', 'Pas rengi', 'Óxido'),
  '#cf9460': localizedText('Hellbraun', 'Light brown', 'Brun clair', 'بني فاتح', 'Açık kahverengi', 'Marrón claro'),
  '#4f6c92': localizedText('Blau', 'Blue', 'Bleu', 'أزرق', 'Mavi', 'Azul'),
  '#777080': localizedText('Grauviolett', 'Grey violet', 'Violet-gris', 'بنفسجي رمادي', 'Gri mor', 'Violeta grisáceo'),
  '#242c2a': localizedText('Anthrazit', 'Charcoal', 'Anthracite', 'فحمي', 'Antrasit', 'Antracita'),
  '#ffffff': localizedText('Weiß', 'White', 'Blanc', 'أبيض', 'Beyaz', 'Blanco'),
  '#000000': localizedText('Schwarz', 'Black', 'Noir', 'أسود', 'Siyah', 'Negro'),
  transparent: localizedText('Durchsichtig', 'Transparent', 'Transparent', 'شفاف', 'Saydam', 'Transparente'),

  '#f5efe4': localizedText('Leinen', 'Linen', 'Lin', 'كتاني', 'Keten', 'Lino'),
  '#e8eff4': localizedText('Zartblau', 'Pale blue', 'Bleu pâle', 'أزرق باهت', 'Soluk mavi', 'Azul pálido'),
  '#f0e6d6': localizedText('Sand', 'Sand', 'Sable', 'رملي', 'Kum', 'Arena'),
  '#e6eee3': localizedText('Zartgrün', 'Pale green', 'Vert pâle', 'أخضر باهت', 'Soluk yeşil', 'Verde pálido'),
  '#eee8f3': localizedText('Zartlila', 'Pale lilac', 'Lilas pâle', 'ليلكي باهت', 'Soluk leylak', 'Lila pálido'),
  '#ecebe7': LIGHT_GREY,
  '#f4e5df': localizedText('Zartrosa', 'Pale pink', 'Rose pâle', 'وردي باهت', 'Soluk pembe', 'Rosa pálido'),
  '#e4efec': localizedText(
    'Zarttürkis',
    'Pale turquoise',
    'Turquoise pâle',
    'فيروزي باهت',
    'Soluk turkuaz',
    'Turquesa pálido',
  ),
};
