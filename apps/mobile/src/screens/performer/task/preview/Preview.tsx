/*
 * Composes the screen on which a performer reads a task and takes it: the scrolling content, the
 * vehicle choice, the waybill terms and a bar with the net pay, messages and the button. The
 * vehicle choice is held here because the selection list, the waybill terms and the request body
 * all need it. Pressing the button only asks for confirmation; useAcceptance then sends the
 * request and calls onAccepted on success.
 */
import type { TaskPerformerPreview } from "@quorvel/contract/performer-task-view";
import { useRef, useState } from "react";
import { View } from "react-native";
import { useCategoryRequiresIp } from "#/api/categories";
import { useStoreDemo } from "#/api/features";
import { common } from "#/i18n/ru/common";
import { create } from "#/i18n/ru/mode/customer/create";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import { task_route } from "#/i18n/ru/task_route";
import { moveFocus } from "#/platform/window/focus";
import { Button } from "#/ui/kit/Button";
import { type Reveal, ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { GateRow } from "#/ui/notices/GateRow";
import { CargoVehicleSelection } from "./CargoVehicleSelection";
import { NetLine } from "./NetLine";
import { PreviewBody } from "./PreviewBody";
import { useAcceptance } from "./useAcceptance";
import { useVehicleChoice } from "./useVehicleChoice";
import { WaybillTerms } from "./WaybillTerms";

type Props = { task: TaskPerformerPreview; onAccepted: () => void };

/** The task and the button that takes it. */
export function Preview({ task, onAccepted }: Props) {
  const { id: taskId, category, subcategoryId } = task;
  // Null means that no photo is enlarged. A press in PreviewBody puts a URL here, and closing the
  // lightbox puts null back.
  const [photo, setPhoto] = useState<string | null>(null);
  const isStoreDemo = useStoreDemo();
  const isTransport = useCategoryRequiresIp(category, subcategoryId);
  // Only a cargo task without a subcategory leaves the vehicle to the performer. The flag also
  // enables the route query in useVehicleChoice.
  const needsVehicle = category === "CARGO" && !subcategoryId;
  // The selected record, as JSON, is the key of WaybillTerms below. A change in any of its fields
  // remounts the terms, which drops an answer still pending for the former record.
  const choice = useVehicleChoice(taskId, needsVehicle);
  const acceptance = useAcceptance(taskId, onAccepted);
  const reveal = useRef<Reveal>(null);
  const vehicles = useRef<View>(null);
  // The choice stands at the end of a long page.
  const leadToVehicles = () => {
    // The ref is empty while the vehicle block isn't rendered, and then there is nothing to scroll
    // to.
    if (!vehicles.current) return;
    reveal.current?.(vehicles.current);
    moveFocus(vehicles.current);
  };
  // The reason why the button is off, or undefined. With a vehicle needed and none selected it
  // holds the text from the hook, so the hint shows and the button is disabled; once a vehicle is
  // selected and confirmed, it's undefined and both are lifted. The store demo disables the button
  // with a text of its own, so the hint is left out there.
  const lacking = needsVehicle && !isStoreDemo ? choice.missing : undefined;
  const label = isTransport ? task_route.waybill_accept_btn : task_detail.accept_btn;
  return (
    <>
      <ScreenScroll
        reveal={reveal}
        bar={
          <>
            <NetLine kopecks={task.performerNetKop} />
            {acceptance.error && (
              <Text color="danger" role="alert" testID="perf-task-detail-error">
                {acceptance.error}
              </Text>
            )}
            {isStoreDemo && (
              <Text variant="label" color="textSecondary">
                {common.store_demo_accept_disabled}
              </Text>
            )}
            {lacking && (
              <GateRow
                isCalm
                message={lacking}
                arrow="arrow-right"
                hint={create.gate_hint_tap}
                onPress={leadToVehicles}
                testID="perf-task-detail-vehicle-hint"
              />
            )}
            <Button
              label={acceptance.isRunning ? task_detail.accepting : label}
              loading={acceptance.isRunning}
              disabled={isStoreDemo || lacking !== undefined}
              onPress={() => acceptance.ask(choice.fields ?? {})}
              testID="perf-task-detail-accept"
            />
          </>
        }
      >
        <PreviewBody task={task} onPhotoPress={setPhoto} />
        {needsVehicle && (
          <View ref={vehicles}>
            <CargoVehicleSelection choice={choice} />
          </View>
        )}
        {isTransport && (
          <WaybillTerms
            key={JSON.stringify(choice.selected)}
            taskId={taskId}
            vehicle={choice.selected}
            needsVehicle={needsVehicle}
          />
        )}
      </ScreenScroll>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="perf-task-detail-lightbox-close"
      />
    </>
  );
}
