/**
 * How slurs and vulgar insults begin. Where harmless words begin alike, it says what mustn't follow: "Pfaffenhütchen" is
 * a plant, "Krüppelkiefer" a pine, "Arschin" a measure, "türkis" a colour.
 */
const INSULTS = new RegExp(
  [
    // Where people come from, and what they believe.
    'Neger|Nigger|[Zz]igeuner|Mulatt|Kanake|Polacke|Piefke|[Ss]chlitz(?:auge|äugig)|Asylant|Scheinasylant',
    '(?:ge)?türk(?!i|ei|en[^d])|Schickse|Pfaffen?$',
    // Whom they love, how they live and work, and their bodies.
    'Fotze|Nutte|Huren?$|Hurensohn|Schl[au]mpen?$|Flittchen|Tunte|tuntig|Schwuchtel|Schwanzlutscher',
    'Penner|Pennbr[uü]der|Putze$|Sozialschmarotzer|Krüppel[ns]?$|Liliputaner',
    '(?:\\p{L}+i|I)diot(?:en|in|innen)?$',
    '[AÄa]rsch(?!in)|[Vv]erarsch|(?:\\p{L}+s|S|s)ch(?:eiß|iß|iss(?!l))|Wichser|Pimmel|(?:be|ver|an)?piss',
  ]
    .map((words) => `^(?:${words})`)
    .join('|'),
  'u',
);

/** Whether a written form insults people. */
export const isInsult = (form: string): boolean => INSULTS.test(form);
