import { useState } from 'react';
import { IconButton } from '../ui/icons/icon';
import { CheckButton } from '../ui/pieces/check-button';
import { Frame } from '../ui/pieces/frame';
import { Row } from '../ui/pieces/row';
import { Tile } from '../ui/tiles/tile';
import { TileArt } from '../ui/tiles/tile-art';
import { Specimen, useSample } from './specimen';

const PICTURES = ['order', 'austausch', 'bib', 'systems'].map((name) => `/projects/${name}.webp`);

export function Things() {
  const say = useSample();
  const [isDone, setIsDone] = useState(true);
  const art = (name: string, source?: string) => <TileArt plane="order" name={name} source={source} />;
  return (
    <>
      <Specimen id="things" title={say('Eckig ist etwas', 'المربع شيء')}>
        <div className="flow things">
          <Tile name={say('Fahrrad zur Werkstatt', 'الدراجة إلى الورشة')}>{art('image', PICTURES[0])}</Tile>
          <Tile name={say('Wohnung', 'الشقة')} folder="#d9c3a2">
            <span className="k-members">
              {PICTURES.map((picture) => (
                <TileArt key={picture} plane="order" name="image" source={picture} />
              ))}
            </span>
          </Tile>
          <Tile name={say('Reise und Plan', 'سفر وخطة')} folder="#dcebe8">
            <span className="k-initials">{say('RP', 'سخ')}</span>
          </Tile>
          <Tile name={say('Miete überweisen', 'حوّل الإيجار')} data-done="">
            {art('task')}
          </Tile>
          <Tile name={say('Gewählt', 'مختار')} data-selected="true">
            {art('calendar')}
          </Tile>
          <Tile name={say('In der Hand', 'في اليد')} data-lifted="">
            {art('folder')}
          </Tile>
          <Tile name={say('Ziel', 'الهدف')} data-active="true">
            {art('note')}
          </Tile>
          <Tile name={say('Wird ein Ordner', 'يصبح مجلدًا')} data-becomes="folder">
            {art('image', PICTURES[2])}
          </Tile>
        </div>
      </Specimen>
      <Specimen id="rows" title={say('Zeilen', 'الصفوف')}>
        <ul className="k-list">
          <Row
            title={say('Nebenkosten 2025', 'تكاليف 2025')}
            note={say('Dokument · vor 2 Tagen', 'مستند · قبل يومين')}
            start={art('document')}
            onClick={() => {}}
          />
          <Row
            title={say('Was der Sommer im Boden lässt.', 'ما يتركه الصيف في الأرض')}
            note={say('Buch · Korvo Mirel', 'كتاب · Korvo Mirel')}
            start={art('book', PICTURES[2])}
            href="/works/"
            end={<IconButton name="plus" label={say('Auf den Tisch legen', 'ضعه على الطاولة')} />}
          />
          <Row
            title={say('Tomaten vorziehen', 'ازرع الطماطم')}
            note={isDone ? say('erledigt um 08:12', 'أُنجز 08:12') : say('ohne Tag', 'بلا يوم')}
            start={<CheckButton label={say('Erledigt', 'منجز')} checked={isDone} onChange={setIsDone} />}
          />
        </ul>
      </Specimen>
      <Specimen id="frame" title={say('Rahmen', 'الإطار')}>
        <Frame
          name={say('Garten & Balkon', 'الحديقة والشرفة')}
          start={<IconButton name="grip" label={say('Ordnung bewegen', 'حرّك الترتيب')} />}
          end={<IconButton name="open" label={say('Ordnung öffnen', 'افتح الترتيب')} />}
        >
          <div className="ground" />
        </Frame>
      </Specimen>
    </>
  );
}
