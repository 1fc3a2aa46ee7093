/*
 * Shows tiles, rows and a frame in their various states, as a still sample without a studio behind
 * it. The states of the tiles are set by hand through data attributes such as data-done,
 * data-lifted and data-active, which makes looks visible that otherwise need a drag or a
 * selection. The only state that changes here is the check mark in the last row, which also
 * changes the note beside it.
 */
import { useState } from 'react';
import { IconButton } from '../ui/icons/icon';
import { CheckButton } from '../ui/pieces/check-button';
import { Frame } from '../ui/pieces/frame';
import { Row } from '../ui/pieces/row';
import { Tile } from '../ui/tiles/tile';
import { TileArt } from '../ui/tiles/tile-art';
import { Specimen, useSample } from './specimen';

/**
 * The name 'bib' becomes '/projects/bib.webp'. Single tiles and the book row pick pictures by
 * index, so a new order changes what they show. The folder tile shows the whole list and uses the
 * paths as keys, so they must differ.
 */
const PICTURES = ['order', 'austausch', 'bib', 'systems'].map((name) => `/projects/${name}.webp`);

export function Things() {
  const sampleText = useSample();
  // Starts as done, so the last row first shows its time; unchecking it shows the text for a task
  // without a day.
  const [isDone, setIsDone] = useState(true);
  // Without a source, TileArt gets only the name, as for the task, calendar, folder and note
  // tiles.
  const art = (name: string, source?: string) => <TileArt plane="order" name={name} source={source} />;
  // The three rows show three ways to react: the first has a click handler, here an empty one, the
  // second a link with a button at its end, and the third only its check button.
  return (
    <>
      <Specimen id="things" title={sampleText('Eckig ist etwas', 'المربع شيء')}>
        <div className="flow things">
          <Tile name={sampleText('Fahrrad zur Werkstatt', 'الدراجة إلى الورشة')}>{art('image', PICTURES[0])}</Tile>
          <Tile name={sampleText('Wohnung', 'الشقة')} folder="#d9c3a2">
            <span className="k-members">
              {PICTURES.map((picture) => (
                <TileArt key={picture} plane="order" name="image" source={picture} />
              ))}
            </span>
          </Tile>
          <Tile name={sampleText('Reise und Plan', 'سفر وخطة')} folder="#dcebe8">
            <span className="k-initials">{sampleText('RP', 'سخ')}</span>
          </Tile>
          <Tile name={sampleText('Miete überweisen', 'حوّل الإيجار')} data-done="">
            {art('task')}
          </Tile>
          <Tile name={sampleText('Gewählt', 'مختار')} data-selected="true">
            {art('calendar')}
          </Tile>
          <Tile name={sampleText('In der Hand', 'في اليد')} data-lifted="">
            {art('folder')}
          </Tile>
          <Tile name={sampleText('Ziel', 'الهدف')} data-active="true">
            {art('note')}
          </Tile>
          <Tile name={sampleText('Wird ein Ordner', 'يصبح مجلدًا')} data-becomes="folder">
            {art('image', PICTURES[2])}
          </Tile>
        </div>
      </Specimen>
      <Specimen id="rows" title={sampleText('Zeilen', 'الصفوف')}>
        <ul className="k-list">
          <Row
            title={sampleText('Nebenkosten 2025', 'تكاليف 2025')}
            note={sampleText('Dokument · vor 2 Tagen', 'مستند · قبل يومين')}
            start={art('document')}
            onClick={() => {}}
          />
          <Row
            title={sampleText('Was der Sommer im Boden lässt.', 'ما يتركه الصيف في الأرض')}
            note={sampleText('Buch · Korvo Mirel', 'كتاب · Korvo Mirel')}
            start={art('book', PICTURES[2])}
            href="/works/"
            end={<IconButton name="plus" label={sampleText('Auf den Tisch legen', 'ضعه على الطاولة')} />}
          />
          <Row
            title={sampleText('Tomaten vorziehen', 'ازرع الطماطم')}
            note={isDone ? sampleText('erledigt um 08:12', 'أُنجز 08:12') : sampleText('ohne Tag', 'بلا يوم')}
            start={<CheckButton label={sampleText('Erledigt', 'منجز')} checked={isDone} onChange={setIsDone} />}
          />
        </ul>
      </Specimen>
      <Specimen id="frame" title={sampleText('Rahmen', 'الإطار')}>
        <Frame
          name={sampleText('Garten & Balkon', 'الحديقة والشرفة')}
          start={<IconButton name="grip" label={sampleText('Ordnung bewegen', 'حرّك الترتيب')} />}
          end={<IconButton name="open" label={sampleText('Ordnung öffnen', 'افتح الترتيب')} />}
        >
          <div className="ground" />
        </Frame>
      </Specimen>
    </>
  );
}
