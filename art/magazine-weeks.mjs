/** Sittra's four weeks, each a full page of the printed issue (360 × 509). The press sets the words on top. */
import { at, disc, faint, lay, line, many, oval, rect, shape } from './paper.mjs';
import { bird, cloud, conifer, cypress, grass, hand, hill, house, person, stars, stone, tree } from './scenery.mjs';

const page = (fill) => rect(-10, -10, 380, 540, fill);

/** Waiting and promising: one is early, the other still far away; the sun tells how late it is. */
const waiting = () =>
  page('#f1dcc0') +
  disc(180, 158, 92, '#f7e9c8') +
  lay(disc(180, 158, 74, '#e9a95c')) +
  many(12, (i) => at(180, 158, rect(-2.6, -66, 5.2, i % 3 ? 9 : 17, '#8c4f2c', 2), 1, i * 30)) +
  line('M180 158V112M180 158L214 176', '#8c4f2c', 7) +
  disc(180, 158, 7, '#8c4f2c') +
  cloud(62, 96, 84, '#faf0dc') +
  cloud(312, 236, 76, '#faf0dc') +
  hill(296, 16, 3, '#c9b58f') +
  hill(328, 12, 7, '#a5a077') +
  hill(372, 8, 4, '#6f8560') +
  shape('M268 318C240 338 300 356 262 384C214 420 120 420 60 530H196C214 462 300 432 306 392C310 362 268 348 284 318Z', '#f3e4c6') +
  person(276, 340, 30, { coat: '#1d5c72', legs: '#33302c' }) +
  lay(rect(58, 428, 104, 10, '#7a4326', 2), rect(66, 438, 8, 26, '#7a4326'), rect(146, 438, 8, 26, '#7a4326')) +
  person(92, 466, 104, { coat: '#b8402f', hair: '#33221a', skin: '#9a6245', legs: '#2f3d44', step: 3, arm: 'M14 -68L26 -58L18 -48M-14 -68L-20 -44' }) +
  lay(rect(126, 404, 26, 24, '#e0b65c', 3)) +
  line('M132 404q7 -13 14 0', '#8c5a24', 3.4) +
  grass(30, 486, 34, '#47603f', 7, 2) +
  grass(328, 480, 40, '#47603f', 8, 6) +
  stone(300, 492, 30, 14, '#d9d2bd', '#9a9478');

/** Sharing and owing: one loaf, four hands, and a piece that has gone already. */
const sharing = () =>
  page('#2c5a63') +
  many(9, (i) => line(`M-10 ${20 + i * 62}H370`, '#275159', 4)) +
  lay(disc(180, 254, 128, '#f4ead2')) +
  disc(180, 254, 112, '#e6d9bb') +
  lay(shape('M180 254L180 160A94 94 0 1 1 99 207Z', '#c98a48')) +
  shape('M180 254L180 174A80 80 0 1 1 111 214Z', '#dba45f') +
  line('M206 196q16 18 10 44M236 222q2 26 -16 44M150 300q22 14 48 6M134 268q14 12 30 12', '#b8763a', 6) +
  lay(at(142, 178, shape('M0 60L0 -34A94 94 0 0 0 -81 13Z', '#dba45f'), 0.92, -14)) +
  lay(at(60, 92, hand('#8a5a3f', '#e0a94e'), 0.9, 136)) +
  lay(at(328, 150, hand('#dba684', '#b8402f'), 0.88, -118)) +
  lay(at(326, 412, hand('#5f3c28', '#8fb0a4'), 0.88, -52)) +
  lay(at(40, 408, hand('#c98d6a', '#d8876a'), 0.88, 46)) +
  [
    [236, 372],
    [256, 384],
    [150, 388],
    [106, 356],
    [120, 130],
  ]
    .map(([x, y], i) => disc(x, y, 3 + (i % 3), '#dba45f'))
    .join('');

/** Speaking and keeping silent: two windows, two tins, and a string that hangs loose. */
const talking = () =>
  page('#26304a') +
  stars(44, 5, 190) +
  disc(296, 76, 26, '#f3e2ac') +
  disc(308, 68, 23, '#26304a') +
  lay(rect(18, 150, 118, 380, '#a3566a')) +
  lay(shape('M4 156L77 96L150 156Z', '#6b3346')) +
  lay(rect(226, 196, 118, 340, '#5b8a94')) +
  lay(shape('M212 202L285 142L358 202Z', '#33596a')) +
  rect(44, 206, 66, 82, '#f8dc94') +
  rect(252, 252, 66, 82, '#f8dc94') +
  at(72, 288, disc(0, -40, 15, '#8a5a3f') + shape('M-16 -42C-18 -64 16 -66 15 -42C8 -52 -6 -52 -16 -42Z', '#2a1d26') + shape('M-24 0C-22 -24 22 -24 24 0Z', '#1d5c72')) +
  at(290, 334, disc(0, -40, 15, '#dba684') + shape('M-15 -42C-16 -66 18 -64 16 -42C8 -52 -6 -52 -15 -42Z', '#7a4a2a') + shape('M-24 0C-22 -24 22 -24 24 0Z', '#d99a35')) +
  line('M110 262C150 420 210 430 254 308', '#f4ead2', 3.6) +
  lay(at(104, 260, rect(-11, -13, 24, 26, '#c9d2d0', 3), 1, 18)) +
  lay(at(258, 306, rect(-13, -13, 24, 26, '#c9d2d0', 3), 1, -18)) +
  line('M44 288H110M252 334H318', '#f4ead2', 6) +
  rect(52, 350, 44, 56, '#3c2436') +
  rect(260, 396, 44, 56, '#22404d') +
  rect(-10, 486, 380, 60, '#171f33') +
  cypress(180, 492, 74, '#1f3a3a') +
  cypress(200, 492, 52, '#2a4a44');

/** Rules and exceptions: straight furrows, and one that goes round a nest. */
const rows = () => {
  const furrow = (i) => {
    const x = 18 + i * 36;
    const away = x - 196;
    const side = away < 0 ? -1 : 1;
    const bend = Math.abs(away) < 60 ? side * (58 - Math.abs(away) * 0.6) : 0;
    const top = 180 + (x - 180) * 0.46;
    return `M${x + away * 0.5} 530C${x + away * 0.3} 470 ${x + bend} 440 ${x + bend} 376S${top} 260 ${top} 214`;
  };
  return (
    page('#dce8dc') +
    disc(84, 92, 34, '#f0c66a') +
    cloud(250, 84, 110, '#f7f7ea') +
    cloud(150, 140, 66, '#f7f7ea') +
    hill(184, 12, 4, '#a9c4a2') +
    conifer(44, 200, 46, '#4a7a63') +
    conifer(66, 202, 34, '#3c6b57') +
    house(304, 206, 48, '#f4ead2', '#b8503f') +
    hill(212, 4, 2, '#8a5a35') +
    many(10, (i) => line(furrow(i), '#6b3f24', 15)) +
    many(10, (i) => line(furrow(i), '#a8703f', 5)) +
    lay(oval(196, 388, 46, 27, '#c9a25c')) +
    oval(196, 384, 33, 17, '#7a5228') +
    line('M152 396q20 22 44 20M238 380q10 16 -8 30M160 376q-10 8 -6 18', '#e0c07c', 4) +
    [
      [182, 382, -14],
      [198, 378, 4],
      [212, 384, 18],
    ]
      .map(([x, y, turn]) => lay(oval(x, y, 8, 11, '#e9f0ea', turn)))
      .join('') +
    bird(238, 262, 13, '#33403c') +
    bird(270, 240, 9, '#33403c') +
    tree(20, 214, 60, '#5d8a5a')
  );
};

/** The back cover: the signpost has been passed, and the way goes on. */
const back = () =>
  page('#f3e4c8') +
  disc(120, 236, 58, '#e9955c') +
  cloud(286, 196, 90, '#fbf3e0') +
  hill(300, 18, 5, '#b9a3b5') +
  hill(336, 14, 2, '#8f6f86') +
  hill(376, 8, 8, '#5a3f5c') +
  shape('M214 380C176 392 262 414 226 436C190 458 130 452 96 486H168C196 462 262 458 268 430C272 408 208 398 232 382Z', '#e8cfae') +
  line('M64 452V356', '#3f2a2f', 5) +
  lay(shape('M62 364H100L108 371L100 378H62Z', '#b8402f')) +
  lay(shape('M66 384H32L24 391L32 398H66Z', '#1d5c72')) +
  lay(shape('M62 404H96L104 411L96 418H62Z', '#e0a94e')) +
  person(222, 394, 40, { coat: '#f3e4c8', hair: '#2a1d26', skin: '#9a6245', legs: '#2a1d26' }) +
  stone(312, 462, 24, 11, '#d6c6d0', '#8f7a8c') +
  grass(330, 478, 26, '#3f2a42', 6, 4) +
  bird(250, 246, 8, '#6b5a44') +
  bird(272, 234, 6, '#6b5a44') +
  rect(-10, 478, 380, 60, '#3f2a42');

export const weeks = { waiting, sharing, talking, rows, back };
