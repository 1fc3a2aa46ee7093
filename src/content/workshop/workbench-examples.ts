import { type LocalizedText, localizedText as t } from '../../base/languages';
import type { MeasuringAction } from '../projects/public-tools';

interface WorkbenchExample {
  /** Fields whose text depends on the language. */
  texts: Readonly<Record<string, LocalizedText>>;
  values: Readonly<Record<string, string>>;
  rows?: readonly { name: LocalizedText; values: Readonly<Record<string, string>> }[];
}

const DAY = t('Tag', 'day', 'jour', 'يوم', 'gün', 'día');
const WEEKS = t('Wochen', 'weeks', 'semaines', 'أسابيع', 'hafta', 'semanas');
const YEAR = t('Jahr', 'year', 'an', 'سنة', 'yıl', 'año');
const INVENTED = t(
  'Ausgedacht, um das Werkzeug zu zeigen.',
  'Made up to show the tool.',
  'Inventé pour montrer l’outil.',
  'مثال مُتخيَّل لعرض الأداة.',
  'Aracı göstermek için uyduruldu.',
  'Inventado para mostrar la herramienta.',
);

/** What each action of the measuring workbench opens with: everyday cases that are complete. */
export const WORKBENCH_EXAMPLES: Readonly<Record<MeasuringAction, WorkbenchExample>> = {
  flow: {
    texts: {
      title: t(
        'Regentonne im Juli',
        'Rain barrel in July',
        'Tonneau de pluie en juillet',
        'برميل المطر في يوليو',
        'Temmuzda yağmur fıçısı',
        'Barril de lluvia en julio',
      ),
      unit: t('Liter', 'litres', 'litres', 'لتر', 'litre', 'litros'),
      periodUnit: WEEKS,
      function: t(
        'Die Beete mit Regenwasser gießen.',
        'Water the beds with rain.',
        'Arroser les plates-bandes à l’eau de pluie.',
        'ريّ الأحواض بماء المطر.',
        'Tarhları yağmur suyuyla sulamak.',
        'Regar los arriates con agua de lluvia.',
      ),
      boundary: t(
        'Nur die Tonne am Schuppen. Leitungswasser zählt nicht.',
        'Only the barrel by the shed. Tap water doesn’t count.',
        'Seulement le tonneau près de la remise. L’eau du robinet ne compte pas.',
        'برميل السقيفة فقط، ولا يُحسب ماء الصنبور.',
        'Yalnızca kulübenin yanındaki fıçı. Musluk suyu sayılmaz.',
        'Solo el barril junto al cobertizo. El agua del grifo no cuenta.',
      ),
      source: INVENTED,
    },
    values: { period: '4', initial: '120', inflow: '180', outflow: '210', loss: '10' },
  },
  tolerance: {
    texts: {
      title: t(
        'Temperatur im Kühlschrank',
        'Temperature in the fridge',
        'Température du réfrigérateur',
        'حرارة الثلاجة',
        'Buzdolabının sıcaklığı',
        'Temperatura de la nevera',
      ),
      periodUnit: DAY,
      function: t(
        'Lebensmittel frisch halten.',
        'Keep food fresh.',
        'Garder les aliments frais.',
        'حفظ الطعام طازجًا.',
        'Yiyecekleri taze tutmak.',
        'Mantener frescos los alimentos.',
      ),
      boundary: t(
        'Gemessen im mittleren Fach, die Tür war eine Stunde zu.',
        'Measured on the middle shelf, with the door closed for an hour.',
        'Mesuré sur la clayette du milieu, porte fermée depuis une heure.',
        'القياس في الرف الأوسط والباب مغلق منذ ساعة.',
        'Orta rafta, kapı bir saattir kapalıyken ölçüldü.',
        'Medido en el estante central, con la puerta cerrada una hora.',
      ),
      source: INVENTED,
    },
    values: { unit: '°C', period: '1', value: '6', lower: '2', upper: '7' },
  },
  scenario: {
    texts: {
      title: t(
        'Zwei Heizungen für ein Haus',
        'Two ways to heat a house',
        'Deux chauffages pour une maison',
        'تدفئتان لمنزل واحد',
        'Bir ev için iki ısıtma',
        'Dos calefacciones para una casa',
      ),
      periodUnit: YEAR,
      function: t(
        'Ein Haus mit 120 m² warm halten.',
        'Keep a house of 120 m² warm.',
        'Chauffer une maison de 120 m².',
        'تدفئة منزل مساحته 120 م².',
        '120 m²’lik bir evi sıcak tutmak.',
        'Mantener caliente una casa de 120 m².',
      ),
      boundary: t(
        'Nur das Heizen. Warmes Wasser und der Einbau zählen nicht.',
        'Heating only. Hot water and installation don’t count.',
        'Seulement le chauffage. L’eau chaude et l’installation ne comptent pas.',
        'التدفئة فقط، دون الماء الساخن والتركيب.',
        'Yalnızca ısıtma. Sıcak su ve montaj sayılmaz.',
        'Solo la calefacción. El agua caliente y la instalación no cuentan.',
      ),
      source: INVENTED,
      scenarioA: t('Wärmepumpe', 'Heat pump', 'Pompe à chaleur', 'مضخة حرارية', 'Isı pompası', 'Bomba de calor'),
      scenarioB: t('Gasheizung', 'Gas boiler', 'Chaudière à gaz', 'غلاية غاز', 'Gazlı kombi', 'Caldera de gas'),
    },
    values: { period: '1' },
    rows: [
      {
        name: t('Energie', 'Energy', 'Énergie', 'الطاقة', 'Enerji', 'Energía'),
        values: { unit: 'kWh', a: '5000', b: '18000', reference: '5000', scale: '5000', weight: '2' },
      },
      {
        name: t('Kosten', 'Cost', 'Coût', 'التكلفة', 'Maliyet', 'Coste'),
        values: { unit: '€', a: '1600', b: '2000', reference: '1500', scale: '500', weight: '1' },
      },
      {
        name: t(
          'Lautstärke draußen',
          'Noise outside',
          'Bruit dehors',
          'الضجيج في الخارج',
          'Dışarıdaki gürültü',
          'Ruido fuera',
        ),
        values: { unit: 'dB', a: '45', b: '35', reference: '35', scale: '10', weight: '1' },
      },
    ],
  },
  distribution: {
    texts: {
      title: t(
        'Spielplätze in drei Stadtteilen',
        'Playgrounds in three districts',
        'Aires de jeux de trois quartiers',
        'ملاعب الأطفال في ثلاثة أحياء',
        'Üç semtte oyun alanları',
        'Parques infantiles en tres barrios',
      ),
      periodUnit: YEAR,
      function: t(
        'Kindern Platz zum Spielen geben.',
        'Give children room to play.',
        'Donner aux enfants de la place pour jouer.',
        'توفير مكان للعب الأطفال.',
        'Çocuklara oyun yeri sağlamak.',
        'Dar a los niños sitio para jugar.',
      ),
      boundary: t(
        'Nur öffentliche Plätze, gemessen an der Fläche des Stadtteils.',
        'Only public playgrounds, measured against the area of the district.',
        'Seulement les aires publiques, rapportées à la surface du quartier.',
        'الملاعب العامة فقط، منسوبة إلى مساحة الحي.',
        'Yalnızca halka açık alanlar, semtin yüzölçümüne göre.',
        'Solo los parques públicos, medidos por la superficie del barrio.',
      ),
      source: INVENTED,
    },
    values: { unit: 'm²', period: '1' },
    rows: [
      {
        name: t('Altstadt', 'Old town', 'Vieille ville', 'المدينة القديمة', 'Eski şehir', 'Casco antiguo'),
        values: { amount: '1800', denominator: '600000' },
      },
      {
        name: t('Nordhang', 'North slope', 'Versant nord', 'المنحدر الشمالي', 'Kuzey yamacı', 'Ladera norte'),
        values: { amount: '4500', denominator: '900000' },
      },
      {
        name: t('Hafen', 'Harbour', 'Port', 'الميناء', 'Liman', 'Puerto'),
        values: { amount: '1200', denominator: '800000' },
      },
    ],
  },
  feedback: {
    texts: {
      title: t(
        'Stromverbrauch am Tag',
        'Power used in a day',
        'Consommation électrique par jour',
        'استهلاك الكهرباء في اليوم',
        'Günlük elektrik tüketimi',
        'Consumo eléctrico al día',
      ),
      function: t(
        'Weniger Strom verbrauchen.',
        'Use less power.',
        'Consommer moins d’électricité.',
        'خفض استهلاك الكهرباء.',
        'Daha az elektrik harcamak.',
        'Gastar menos luz.',
      ),
      boundary: t(
        'Der Zähler der Wohnung, ohne Treppenhaus.',
        'The meter of the flat, without the stairwell.',
        'Le compteur de l’appartement, sans la cage d’escalier.',
        'عدّاد الشقة دون درج المبنى.',
        'Dairenin sayacı, merdiven boşluğu hariç.',
        'El contador del piso, sin la escalera.',
      ),
      source: INVENTED,
      measure: t(
        'Der alte Gefrierschrank ist abgestellt.',
        'The old freezer has been switched off.',
        'Le vieux congélateur est débranché.',
        'أُطفئ المجمّد القديم.',
        'Eski derin dondurucu kapatıldı.',
        'Se apagó el congelador viejo.',
      ),
    },
    values: {
      unit: 'kWh',
      previousDate: '2026-09-01',
      currentDate: '2026-10-01',
      nextReview: '2026-11-01',
      previous: '9',
      current: '7',
      reference: '6',
    },
  },
};
