import { bar } from './colours';
import { logo, Picture, place } from './pieces';

/**
 * Shown over the whole page while the app starts: the ceiling is drawn, the V below it, and one calm wave goes out.
 * The picture at rest is the plain drawing; the animation only leads up to it. Not every browser tells a picture that
 * the user wants less motion; `splash.svg#still` stands still in all of them.
 */
export const splash: Picture = {
  width: 1000,
  height: 1000,
  fillsItsFrame: true,
  body:
    `<g id="still"><style>
path{stroke-dasharray:1 1.5;animation:draw .7s cubic-bezier(.3,0,.2,1) both}
.v path{animation-delay:.45s;animation-duration:.9s}
circle{transform-origin:500px 500px;opacity:0;animation:wave 1.5s 1s ease-out both}
@keyframes draw{from{stroke-dashoffset:1.01;opacity:0}8%{opacity:1}to{stroke-dashoffset:0}}
@keyframes wave{from{opacity:0;transform:scale(.6)}30%{opacity:.28}to{opacity:0;transform:scale(1.5)}}
:target path,:target circle{animation:none}
@media (prefers-reduced-motion:reduce){path,.v path,circle{animation:none}}
</style>` +
    `<path d="M0 0h1000v1000H0z" fill="${bar}" style="animation:none"/>` +
    `<circle cx="500" cy="500" r="120" fill="none" stroke="#e9a9dc" stroke-width="3"/>` +
    place(436, 436, 4, logo.replaceAll('<path', '<path pathLength="1"').replace(/(.*)<g/, '$1<g class="v"')) +
    '</g>',
};
