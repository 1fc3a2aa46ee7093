import { useState } from 'react';
import { Icon, IconButton } from '../ui/icons/icon';
import { MapIcon } from '../ui/icons/map-icon';
import { MotifActionButton, MotifIcon } from '../ui/icons/motif-icon';
import { Chip } from '../ui/pieces/chip';
import { Choice } from '../ui/pieces/choice';
import { Dock, DockStone } from '../ui/pieces/dock';
import { TitleBar } from '../ui/pieces/title-bar';
import { TileArt } from '../ui/tiles/tile-art';
import { Specimen, useSample } from './specimen';

export function Actions() {
  const say = useSample();
  const [isConnecting, setIsConnecting] = useState(true);
  const [tag, setTag] = useState('steuer');
  const [shown, setShown] = useState('all');
  const [place, setPlace] = useState('order');
  return (
    <>
      <Specimen id="buttons" title={say('Rund tut etwas', 'المستدير يفعل شيئًا')}>
        <div className="flow">
          <button type="button" className="k-button main">
            {say('Ablegen', 'ضع')}
          </button>
          <button type="button" className="k-button quiet">
            <Icon name="time" size={20} />
            {say('Später', 'لاحقًا')}
          </button>
          <button type="button" className="k-button">
            {say('Zurück', 'رجوع')}
          </button>
          <button type="button" className="k-button quiet danger">
            {say('Vom Tisch nehmen', 'أزل من الطاولة')}
          </button>
          <button type="button" className="k-button main" disabled>
            {say('Sichern', 'حفظ')}
          </button>
        </div>
        <div className="flow">
          <IconButton name="search" label={say('Suchen', 'بحث')} />
          <IconButton
            name="connect"
            label={say('Verbinden', 'ربط')}
            active={isConnecting}
            onClick={() => setIsConnecting(!isConnecting)}
          />
          <IconButton name="return" label={say('Zurück', 'رجوع')} />
          <IconButton name="undo" label={say('Rückgängig', 'تراجع')} disabled />
        </div>
        <div className="flow">
          {['balkon', 'steuer'].map((name) => (
            <Chip key={name} aria-pressed={tag === name} onClick={() => setTag(name)}>
              <bdi>#{name}</bdi>
            </Chip>
          ))}
          <Chip>
            <MotifIcon name="leaf" className="s" />
            {say('Garten', 'حديقة')}
          </Chip>
        </div>
        <Choice
          label={say('Elemente filtern', 'تصفية العناصر')}
          options={[
            { value: 'all', label: say('Alles', 'الكل') },
            { value: 'documents', label: say('Dokumente', 'مستندات') },
            { value: 'media', label: say('Medien', 'وسائط') },
            { value: 'sources', label: say('Quellen', 'مصادر') },
          ]}
          value={shown}
          onChange={setShown}
        />
        <div className="flow">
          <MotifActionButton name={say('Bild tauschen', 'بدّل الصورة')} motif="image" />
          <MotifActionButton name={say('Zuschneiden', 'قص')} motif="crop" active />
          <MotifActionButton name={say('Titelbild entfernen', 'أزل الغلاف')} motif="reset" disabled />
        </div>
      </Specimen>
      <Specimen id="places" title={say('Ein Stein ist ein Ort', 'الحجر مكان')}>
        <Dock
          label={say('Orte', 'الأماكن')}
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
          title={say('Meine Ordnung', 'ترتيبي')}
          start={<IconButton name="levels" label={say('Ebenen', 'المستويات')} />}
          end={<IconButton name="search" label={say('Suchen', 'بحث')} />}
        />
      </Specimen>
    </>
  );
}
