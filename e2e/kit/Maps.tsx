/*
 * Collects the map samples into `mapPages`, a table of components under short names. `TaskMaps`
 * and `RouteMaps` draw small maps with different sets of properties from the fixed coordinates
 * below, while `Pins` and `WholeMap` come from neighbouring files. Only `TaskMaps` holds state:
 * whether the performer's point is on the map.
 */
import { useState } from "react";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { RouteMap, type RouteMapPoint } from "#/ui/map/RouteMap";
import { TaskLocationMap } from "#/ui/map/TaskLocationMap";
import { TaskMiniMap } from "#/ui/map/TaskMiniMap";
import { Pins } from "./Pins";
import { Sample, Samples } from "./Sample";
import { WholeMap } from "./WholeMap";

/**
 * The names match the properties of `TaskMiniMap`, since the object is spread into it twice;
 * renaming a key here breaks both samples.
 */
const task = { taskLat: 56.8572, taskLng: 35.9124 };
/**
 * One point of each operation, numbered from 1 in the order of travel. The first is already
 * reached, so a route in progress can be shown.
 */
const route: RouteMapPoint[] = [
  { seq: 1, operation: "pickup", lat: 56.8692, lng: 35.8935, arrived: true },
  { seq: 2, operation: "both", lat: 56.8586, lng: 35.9062 },
  { seq: 3, operation: "dropoff", lat: 56.8441, lng: 35.9305 },
];

function TaskMaps() {
  // Switched by the button under the first map. When it is false the map gets null in place of a
  // point, so the marker's coming and going can be tried on a map that stays mounted.
  const [live, setLive] = useState(true);
  return (
    <Samples>
      <Sample of="Исполнитель идёт к месту встречи">
        <TaskMiniMap
          {...task}
          category="LOAD"
          meetingPoint={{ lat: 56.8594, lng: 35.9153 }}
          livePoint={live ? { lat: 56.8638, lng: 35.9218 } : null}
        />
        <Button label="Исполнитель" variant="ghost" onPress={() => setLive(!live)} />
      </Sample>
      <Sample of="Примерное место">
        <TaskMiniMap
          {...task}
          category="CLEAN"
          height={240}
          showUserPosition={false}
          taskAccuracyM={200}
        />
      </Sample>
      <Sample of="В описании задачи">
        <TaskLocationMap lat={56.8536} lng={35.8962} category="COURIER" />
      </Sample>
    </Samples>
  );
}

/**
 * Shows one route in three ways: whole with a live point, embedded in a card, and with no points.
 * The card gets `route.slice(1)`, so its numbers begin with 2. Its zero padding and hidden
 * overflow let the map reach the edges and be cut to the card's outline.
 */
function RouteMaps() {
  return (
    <Samples>
      <Sample of="Маршрут в работе">
        <RouteMap
          points={route}
          livePoint={{ lat: 56.8634, lng: 35.9005 }}
          liveNote="Позиция исполнителя обновлялась 12 минут назад."
          showUserPosition
          caption="Примерно 4,2 км по прямой"
          testID="task-route-map"
        />
      </Sample>
      <Sample of="В карточке">
        <Card style={{ padding: 0, overflow: "hidden" }}>
          <RouteMap
            points={route.slice(1)}
            embedded
            caption="Примерно 2,2 км по прямой"
            note="Точки показаны приблизительно, со смещением до 200 м."
          />
        </Card>
      </Sample>
      <Sample of="Без точек">
        <RouteMap points={[]} height={160} />
      </Sample>
    </Samples>
  );
}

/**
 * Holds the components themselves, not rendered elements, so whoever picks a page by its key still
 * has to render it.
 */
export const mapPages = { pins: Pins, taskMaps: TaskMaps, routeMaps: RouteMaps, map: WholeMap };
