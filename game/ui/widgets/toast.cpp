#include "game/ui/widgets/toast.h"

#include <deque>

#include "engine/motion/clips.h"
#include "engine/scene/scenes.h"
#include "game/framework/audio_manager.h"
#include "game/ui/make.h"
#include "game/ui/screen/safe_area.h"

namespace orbitfall {

constexpr float inFront = -45;

// Each is made once for the whole game.
template <class T>
static T& KeptWords(void (*build)(Node&)) {
    T* words = nullptr;
    for (const Ref<Node>& child : Scenes::Kept().Children())
        if (T* known = child->Get<T>()) words = known;
    if (!words) words = Scenes::Kept().MakeHidden(build, {0, 0, inFront}).template Get<T>();
    return *words;
}

// --- words that rise

class RisingWords : public Component {
public:
    Own<Label> text;
    Own<Clips> clips;
    void End() { node.Hide(); }
};

static void BuildRisingWords(Node& node) {
    node.layer = InterfaceLayer;
    RisingWords& words = node.Add<RisingWords>();
    Node& line = Holder(node);
    words.text = Text(line, "", {0, 0}, 0.5f);
    words.text->box = {10, 1.4};
    words.text->smallest = 0.3f;
    words.clips = node.Add<Clips>();
    words.clips->isRealTime = true;
    words.clips->Add("Rise", 1.6f)
        .Move(line, {{0, {0, -0.6f}}, {0.25f, {0, 0}, Ease::OutBack}, {1.6f, {0, 1.2f}}})
        .Fade(line, {{0, 0}, {0.12f, 1}, {1.2f, 1}, {1.6f, 0}})
        .Call(1.6f, &RisingWords::End);
}

void Toast(std::string_view text, Colour colour) {
    RisingWords& words = KeptWords<RisingWords>(&BuildRisingWords);
    words.text->SetText(text);
    words.text->look.tint = colour;
    words.node.Show();
    words.clips->Play("Rise");
}

// --- messages

class DroppedMessage : public Component {
public:
    struct Message {
        std::string header, text;
    };
    std::deque<Message> waiting;
    Own<Label> header, text;
    Own<Clips> clips;

    void Next() {
        if (waiting.empty()) return node.Hide();
        header->SetText(waiting.front().header);
        text->SetText(waiting.front().text);
        waiting.pop_front();
        node.Show();
        clips->Play("Drop");
        AudioManager::PlayOneShot(AllClipName::Sfx_CollectPower);
    }
};

static void BuildMessage(Node& node) {
    node.layer = InterfaceLayer;
    DroppedMessage& message = node.Add<DroppedMessage>();
    Node& row = Holder(node);
    Picture(row, "ui_panel", {0, 0}, {7.4, 1.4});
    Picture(row, "mark_taken", {-2.95, 0, -0.1}, {0.8, 0.8});
    message.header = Heading(row, "", {0.5, 0.28, -0.1}, {5.4, 0.5}, 0.38f);
    message.header->look.tint = Colour(0xffdf6cu);
    message.text = Paragraph(row, "", {0.5, -0.26, -0.1}, {5.4, 0.5}, 0.32f);
    for (Label* label : {message.header.Get(), message.text.Get()}) label->side = Label::Side::Left;
    message.clips = node.Add<Clips>();
    message.clips->isRealTime = true;
    const float above = SafeArea::top() + 1, below = SafeArea::top() - 2;  // the numbers above stay free
    message.clips->Add("Drop", 2.3f)
        .Move(row, {{0, {0, above}}, {0.25f, {0, below}, Ease::OutBack}, {2.05f, {0, below}}, {2.3f, {0, above}, Ease::InQuad}})
        .Call(2.3f, &DroppedMessage::Next);
}

void DropMessage(std::string_view header, std::string_view text) {
    DroppedMessage& message = KeptWords<DroppedMessage>(&BuildMessage);
    message.waiting.push_back({std::string(header), std::string(text)});
    if (!message.node.IsShown()) message.Next();
}

}  // namespace orbitfall
