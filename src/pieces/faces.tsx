import { useState } from 'react';
import { readFileAsset } from '../model/files/board-asset';
import { takePhoto } from '../testing/sample-files';
import { treeItem } from '../testing/tree-item';
import { LongList } from '../ui/pieces/long-list';
import { FolderFace } from '../ui/tiles/folder-face';
import { Tile } from '../ui/tiles/tile';
import { TileArt } from '../ui/tiles/tile-art';
import { Specimen, useSample } from './specimen';

const MEMBERS = [
  treeItem('Tomaten vorziehen', { cover: '/plexa/assets/editorial/natur.jpg' }),
  treeItem('Saatgut', { kind: 'document', url: 'https://garten.example/saatgut.pdf' }),
  treeItem('Gießplan'),
  treeItem('Kompost', { kind: 'image', cover: '/plexa/assets/learning/meadow.webp' }),
  treeItem('Werkzeug', { isCategory: true }),
  treeItem('Rechnung Erde', { kind: 'transaction' }),
  treeItem('Vögel', { kind: 'audio' }),
];

export function Faces() {
  const sampleText = useSample();
  const folder = (plane: string, count: number, cover?: string) => (
    <Tile key={`${plane}-${count}-${cover}`} name={sampleText('Mein Garten', 'حديقتي')} folder="#d9c3a2">
      <FolderFace
        folderKey={`${plane}-${count}`}
        members={MEMBERS.slice(0, count)}
        color="#d9c3a2"
        plane={plane}
        label={sampleText('Mein Garten', 'حديقتي')}
        cover={cover}
      />
    </Tile>
  );
  return (
    <>
      <Specimen id="order-folders" title={sampleText('Ordner auf dem Tisch', 'مجلدات على الطاولة')}>
        <div className="flow things">
          {[6, 1, 0].map((count) => folder('order', count))}
          {folder('order', 6, '/plexa/assets/icons-574/folder.webp')}
          {folder('order', 6, '/plexa/assets/editorial/handwerk.jpg')}
        </div>
      </Specimen>
      <Specimen id="element-folders" title={sampleText('Ordner der Elemente', 'مجلدات العناصر')}>
        <div className="flow things">{[7, 5, 3, 1, 0].map((count) => folder('elements', count))}</div>
      </Specimen>
      <Photos />
    </>
  );
}

const PHOTO_COUNT = 20;
const TILES = Array.from({ length: 200 }, (_, index) => index);

/** A page of large photos. They are created on demand, since that is slow. */
function Photos() {
  const sampleText = useSample();
  const [photos, setPhotos] = useState<readonly string[]>([]);
  const take = async () => {
    const taken: string[] = [];
    for (let number = 0; number < PHOTO_COUNT; number++) taken.push((await readFileAsset(await takePhoto(number))).src);
    setPhotos(taken);
  };
  return (
    <Specimen wide id="photos" title={sampleText('200 Dinge mit 20 großen Fotos', '200 شيء مع 20 صورة كبيرة')}>
      <button type="button" className="k-button quiet" onClick={take}>
        {sampleText('Fotos aufnehmen', 'التقط الصور')}
      </button>
      {photos.length > 0 && (
        <div className="photos">
          <LongList items={TILES}>
            {(index) => (
              <li key={index}>
                <Tile name={`IMG_${2000 + (index % PHOTO_COUNT)}`}>
                  <TileArt plane="elements" name="image" source={photos[index % PHOTO_COUNT]} />
                </Tile>
              </li>
            )}
          </LongList>
        </div>
      )}
    </Specimen>
  );
}
