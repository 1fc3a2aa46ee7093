/*
 * Fills the widgets of the main map with the board and the motion of the sample studio. Selecting
 * and holding only write a text into one shared report, which stands under the small map, so a
 * choice in the word map shows up there too.
 */
import { useState } from 'react';
import { FeedVideo, InnerMap, PriorityMap, Walkthrough } from '../mainmap';
import { assetUrl } from '../model/files/board-asset';
import { useSampleStudio } from './samples/use-sample-studio';
import { Specimen, useSample } from './specimen';

/** What the cards of the main map's line show inside them. */
export function MapWidgets() {
  const sampleText = useSample();
  const { board, motion } = useSampleStudio();
  const [report, setReport] = useState('');
  // PriorityMap is given no board of its own, so each entry carries the board along with its node.
  const entries = board.nodes.map((node) => ({ node, board }));
  // Takes the first node of kind video. If there is none, or it has no asset, the lookup still
  // gets a string, and a falsy address leaves out the whole video specimen.
  const video = assetUrl(board.nodes.find(({ kind }) => kind === 'video')?.assetId ?? '', board);
  return (
    <>
      <Specimen id="inner-map" title={sampleText('Karte in klein', 'خريطة مصغّرة')}>
        <InnerMap
          value={board}
          onSelect={({ text }) => setReport(`select ${text}`)}
          onHold={({ text }) => setReport(`hold ${text}`)}
        />
        <output>{report}</output>
      </Specimen>
      <Specimen id="priority-map" title={sampleText('Um ein Wort herum', 'حول كلمة')}>
        <PriorityMap
          term={sampleText('Garten', 'حديقة')}
          items={entries}
          onSelect={({ node }) => setReport(`select ${node.text}`)}
        />
      </Specimen>
      <Specimen id="walkthrough" title={sampleText('Eine Ordnung, Schritt für Schritt', 'ترتيب خطوة بخطوة')}>
        <Walkthrough motion={motion} />
      </Specimen>
      {video && (
        <Specimen id="feed-video" title={sampleText('Video in einer Karte', 'فيديو في بطاقة')}>
          <FeedVideo src={video} loop />
        </Specimen>
      )}
    </>
  );
}
