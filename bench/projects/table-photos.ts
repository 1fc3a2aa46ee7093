/*
 * Makes sample photos in the browser and puts them into projects. `takePhotos` draws eight JPEG
 * data URLs, and the two project builders hand them out in rotation, so larger projects repeat
 * pictures. Both results pass through validation.
 */
import { createBoard, createNode } from '../../src/model/board/create';
import type { BoardDocument } from '../../src/model/board/types';
import { validateBoardTree } from '../../src/model/board/validate-tree';
import { takePhoto } from '../../src/testing/sample-files';
import { tableProject } from './table-project';

const PHOTOS = 8;
const SIZE = { width: 2000, height: 1500 };

/** The same table with photos as covers. Needs a browser to create them. */
export async function tableWithPhotos(): Promise<BoardDocument> {
  const photos = await takePhotos();
  // Counts boards over the whole recursion. A board takes its photo before its sub-boards do, and
  // the ninth board gets photo 0 again.
  let count = 0;
  const withPhotos = (board: BoardDocument): BoardDocument => {
    const src = photos[count++ % PHOTOS]!;
    const assets = Object.entries(board.assets).map(([id, asset]) => [id, { ...asset, src }]);
    const assetId = Object.keys(board.assets)[0]!;
    return {
      ...board,
      assets: Object.fromEntries(assets),
      nodes: board.nodes.map((node) => (node.submapId ? node : { ...node, assetId })),
      maps: board.maps?.map(withPhotos),
    };
  };
  return validateBoardTree(withPhotos(tableProject()));
}

/** A list of photos, and nothing else. */
export async function photoProject(count: number): Promise<BoardDocument> {
  // With a count of 0 no photo is made, and none is looked up later either.
  const photos = count > 0 ? await takePhotos() : [];
  const nodes = Array.from({ length: count }, (_, at) => createNode('image', 0, at * 300, { assetId: `photo-${at}` }));
  const assets = nodes.map(({ assetId: id }, at) => {
    return [id, { id, name: `${id}.jpg`, mime: 'image/jpeg', src: photos[at % PHOTOS]! }];
  });
  return validateBoardTree({ ...createBoard('Fotos'), nodes, assets: Object.fromEntries(assets) });
}

export async function takePhotos(): Promise<readonly string[]> {
  const photos: string[] = [];
  // One after the other, so that the index in the list is the number of the photo.
  for (let number = 0; number < PHOTOS; number++) photos.push(await smallPhoto(number));
  return photos;
}

async function smallPhoto(number: number): Promise<string> {
  const picture = await createImageBitmap(await takePhoto(number));
  // The size has to be set before drawing, since changing it clears a canvas. Pictures of other
  // proportions are stretched to 4:3.
  const canvas = Object.assign(document.createElement('canvas'), SIZE);
  canvas.getContext('2d')!.drawImage(picture, 0, 0, SIZE.width, SIZE.height);
  return canvas.toDataURL('image/jpeg', 0.8);
}
