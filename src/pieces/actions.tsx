import { useState } from 'react';
import { Icon, IconButton } from '../ui/icons/icon';
import { MapIcon } from '../ui/icons/map-icon';
import { MotifActionButton, MotifIcon } from '../ui/icons/motif-icon';
import { Chip } from '../ui/pieces/chip';
import { Choice } from '../ui/pieces/choice';
import { Dock, DockStone } from '../ui/pieces/dock';
import { Palette } from '../ui/pieces/palette';
import { TitleBar } from '../ui/pieces/title-bar';
import { TileArt } from '../ui/tiles/tile-art';
import { Specimen, useSample } from './specimen';

const SYMBOLS = ['leaf', 'time', 'image', 'order', 'link'];

export function Actions() {
  const sampleText = useSample();
  const [isConnecting, setIsConnecting] = useState(true);
  const [tag, setTag] = useState('steuer');
  const [shown, setShown] = useState('all');
  const [place, setPlace] = useState('order');
  const [symbol, setSymbol] = useState('leaf');
  return (
    <>
      <Specimen id="buttons" title={sampleText('Rund tut etwas', 'المستدير يفعل شيئًا')}>
        <div className="flow">
          <button type="button" className="k-button main">
            {sampleText('Ablegen', 'ضع')}
          </button>
          <button type="button" className="k-button quiet">
            <Icon name="time" size={20} />
            {sampleText('Später', 'لاحقًا')}
          </button>
          <button type="button" className="k-button">
            {sampleText('Zurück', 'رجوع')}
          </button>
          <button type="button" className="k-button quiet danger">
            {sampleText('Vom Tisch nehmen', 'أزل من الطاولة')}
          </button>
          <button type="button" className="k-button main" disabled>
            {sampleText('Speichern', 'حفظ')}
          </button>
        </div>
        <div className="flow">
          <IconButton name="search" label={sampleText('Suchen', 'بحث')} />
          <IconButton
            name="connect"
            label={sampleText('Verbinden', 'ربط')}
            active={isConnecting}
            onClick={() => setIsConnecting(!isConnecting)}
          />
          <IconButton name="return" label={sampleText('Zurück', 'رجوع')} />
          <IconButton name="undo" label={sampleText('Rückgängig', 'تراجع')} disabled />
        </div>
        <div className="flow">
          {['balkon', 'steuer'].map((name) => (
            <Chip key={name} aria-pressed={tag === name} onClick={() => setTag(name)}>
              <bdi>#{name}</bdi>
            </Chip>
          ))}
          <Chip>
            <MotifIcon name="leaf" className="s" />
            {sampleText('Garten', 'حديقة')}
          </Chip>
        </div>
        <Choice
          label={sampleText('Elemente filtern', 'تصفية العناصر')}
          options={[
            { value: 'all', label: sampleText('Alles', 'الكل') },
            { value: 'documents', label: sampleText('Dokumente', 'مستندات') },
            { value: 'media', label: sampleText('Medien', 'وسائط') },
            { value: 'sources', label: sampleText('Quellen', 'مصادر') },
          ]}
          value={shown}
          onChange={setShown}
        />
        <Palette
          label={sampleText('Symbole', 'الرموز')}
          className="flow"
          options={SYMBOLS.map((name) => ({
            value: name,
            name,
            className: 'k-tool',
            children: <MotifIcon name={name} />,
          }))}
          value={symbol}
          onChoose={setSymbol}
        />
        <div className="flow">
          <MotifActionButton name={sampleText('Bild tauschen', 'بدّل الصورة')} motif="image" />
          <MotifActionButton name={sampleText('Zuschneiden', 'قص')} motif="crop" active />
          <MotifActionButton name={sampleText('Titelbild entfernen', 'أزل الغلاف')} motif="reset" disabled />
        </div>
      </Specimen>
      <Specimen id="places" title={sampleText('Ein Stein ist ein Ort', 'الحجر مكان')}>
        <Dock
          label={sampleText('Orte', 'الأماكن')}
          places={['line-messenger', 'timeline', 'order', 'social'].map((map) => (
            <DockStone key={map} label={map} isCurrent={place === map} onClick={() => setPlace(map)}>
              <MapIcon map={map} />
            </DockStone>
          ))}
          works={
            <button type="button" aria-label="Ruv">
              <TileArt className="k-art" plane="order" name="book" source="/projects/order.webp" />
            </button>
          }
        />
        <TitleBar
          title={sampleText('Meine Ordnung', 'ترتيبي')}
          start={<IconButton name="levels" label={sampleText('Ebenen', 'المستويات')} />}
          end={<IconButton name="search" label={sampleText('Suchen', 'بحث')} />}
        />
      </Specimen>
    </>
  );
}
