/**
 * The styles that Leaflet can't do without. The bundler would load Leaflet's own sheet with the
 * first page, even if no map is opened.
 */
const rules = `
.leaflet-container { position: absolute; inset: 0; overflow: hidden;
  -webkit-tap-highlight-color: transparent; }
.leaflet-grab { cursor: grab; }
.leaflet-touch-drag, .leaflet-touch-zoom { touch-action: none; }
.leaflet-container:focus-visible { outline-offset: -2px; }
.leaflet-dragging .leaflet-grab { cursor: grabbing; }
.leaflet-pane, .leaflet-layer, .leaflet-tile-container, .leaflet-tile, .leaflet-marker-icon,
.leaflet-pane > svg { position: absolute; left: 0; top: 0; }
.leaflet-pane { z-index: 400; }
.leaflet-tile-pane { z-index: 200; }
.leaflet-marker-pane { z-index: 600; }
.leaflet-tile { width: 257px !important; height: 257px !important; visibility: hidden;
  user-select: none; }
.leaflet-tile-loaded { visibility: inherit; }
.leaflet-pane > svg, .leaflet-pane > svg path { pointer-events: none; }
.leaflet-zoom-animated { transform-origin: 0 0; }
.leaflet-zoom-anim .leaflet-zoom-animated { will-change: transform;
  transition: transform 0.25s cubic-bezier(0, 0, 0.25, 1); }
.leaflet-zoom-anim .leaflet-tile, .leaflet-pan-anim .leaflet-tile { transition: none; }
.leaflet-zoom-anim .leaflet-zoom-hide { visibility: hidden; }
.leaflet-marker-icon > div { position: absolute; transform: translate(-50%, -50%);
  user-select: none; }
.leaflet-marker-icon:not(.leaflet-interactive) { pointer-events: none; }
.leaflet-interactive { cursor: pointer; }
.leaflet-marker-icon:focus-visible { outline: none; }
.leaflet-marker-icon:focus-visible > div { outline: 2px solid #2e8b57; outline-offset: 2px;
  border-radius: 50%; }
`;

/**
 * Runs once, when the module is first imported. `LeafletMap.tsx` imports it just for this effect,
 * so the rules apply before a map is created and its container measured. The sheet stays in the
 * document for later maps.
 */
const sheet = document.createElement("style");
// The tile size in these rules has to equal `side` in `Ground.ts`. It needs `!important`, because
// Leaflet writes its own size of 256 pixels into the inline style of each tile.
sheet.textContent = rules;
// At the end of the head, these rules win over equally specific ones from sheets before them.
document.head.append(sheet);
